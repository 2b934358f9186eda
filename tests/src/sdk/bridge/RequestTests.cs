/*
 * Tests how SDKToolManager sends requests to the native SDK and hands the later answers to the
 * callbacks. A test makes the request, checks the recorded call, and then plays the answer with
 * Receive under the name of the message. Some answers are malformed, and the callbacks still get a
 * value.
 */
namespace Tests.Sdk.Bridge;

public sealed class RequestTests : BridgeGame
{
    static SDKToolManager Tools => SDKToolManager.Instance!;

    /// <summary>
    /// The service's answer is JSON inside a JSON string, and only code 200 with a true levelFlag
    /// passes. A readable refusal such as code 500 logs no warning, while an object in place of the
    /// string, null data or plain text is refused with one.
    /// </summary>
    [Theory]
    [InlineData("""{"result":"{\"code\":\"200\",\"msg\":\"\",\"data\":{\"levelFlag\":true}}"}""", true, 0)]
    [InlineData("""{"result":"{\"code\":\"200\",\"data\":{\"levelFlag\":false}}"}""", false, 0)]
    [InlineData("""{"result":"{\"code\":\"500\",\"data\":{\"levelFlag\":true}}"}""", false, 0)]
    [InlineData("""{"result":{"code":"200","data":{"levelFlag":true}}}""", false, 1)]
    [InlineData("""{"result":"{\"code\":\"200\",\"data\":null}"}""", false, 1)]
    [InlineData("""{"other":"1"}""", false, 1)]
    [InlineData("no answer", false, 1)]
    public void A_text_is_accepted_only_if_the_service_approves_it(string answer, bool isHarmless, int warnings)
    {
        using var log = new LogLines();
        var heard = new List<bool>();
        Tools.CheckThirdSensitiveInfo_M("hello", result => heard.Add(result.IsOk), 3, "chat");
        Assert.Equal("checkThirdSensitiveInfoStatic(3, hello, chat)", sdk.Calls[^1]);
        Receive("checkThirdSensitiveInfoCallback", answer);
        Assert.Equal([isHarmless], heard);
        Assert.Equal(warnings, log.Count(static line => line.Contains("回调数据异常")));
    }

    [Fact]
    public void Each_result_reaches_the_callback_of_its_request()
    {
        var heard = new List<string>();
        Tools.createQRcodeAsyncStatic_Override("hi", 100, 90, 2, heard.Add);
        Tools.ShowPhotoCameraAuthorizationStatic_Override(1, (type, result) => heard.Add($"{type} {result}"));
        Tools.FileSelector("png", heard.Add);
        Assert.Equal(["createQRcodeAsyncStatic(hi, 100, 90, 2)", "showPhotoCameraAuthorizationStatic(1)", "fileSelectorStatic(png)"], sdk.Calls[^3..]);
        Receive("createQRcodeCallback", """{"as":"it is"}""");
        // The text abc cannot be read as a number and becomes 0; numbers are accepted with or
        // without quotes.
        Receive("showPhotoCameraAuthorizationCallback", """{"type":"1","result":"abc"}""");
        Receive("showPhotoCameraAuthorizationCallback", """{"type":1,"result":2}""");
        Receive("serverFileSelectorCallBack", """{"path":"/home/a.png"}""");
        Receive("serverFileSelectorCallBack", "nothing");
        Assert.Equal(["""{"as":"it is"}""", "1 0", "1 2", "/home/a.png", ""], heard);
    }
}
