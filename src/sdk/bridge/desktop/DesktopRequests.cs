using System.Security.Cryptography;
using System.Text;
using ZXing;
using ZXing.QrCode;

namespace KVNSDK;

/// <summary>Handles requests for QR codes, for checks of texts, and for files that the player chooses.</summary>
static class DesktopRequests
{
    const int Granted = 1;

    public static void AddHandlers(DesktopSDK sdk)
    {
        sdk.AddHandler("createQRcodeSyncStatic", args => SaveQRCodeImage((string?)args[0] ?? "", (int)args[1]!, (int)args[2]!, (int)args[3]!));
        sdk.AddHandler("createQRcodeAsyncStatic", args => NativeMessages.SendMessage("createQRcodeCallback",
            SaveQRCodeImage((string?)args[0] ?? "", (int)args[1]!, (int)args[2]!, (int)args[3]!)));

        var words = sdk.Settings.SensitiveWords.Where(static word => !string.IsNullOrEmpty(word)).ToArray();
        sdk.AddHandler("checkSensitiveWord", args => words.Aggregate((string?)args[0] ?? "",
            static (text, word) => text.Replace(word, new('*', word.Length), StringComparison.OrdinalIgnoreCase)));
        sdk.AddHandler("checkThirdSensitiveInfoStatic", args =>
        {
            var isHarmless = !words.Any(word => $"{args[1]}".Contains(word, StringComparison.OrdinalIgnoreCase));
            var answer = new SDKToolManager.SensitiveInfo { code = "200", data = new() { levelFlag = isHarmless } };
            SendResult("checkThirdSensitiveInfoCallback", "result", PlainJson.ConvertToJson(answer));
        });

        // A desktop needs no permission for the camera and the photo album.
        sdk.AddHandler("getPhotoCameraAuthorizationStateStatic", Granted);
        sdk.AddHandler("showPhotoCameraAuthorizationStatic", args => NativeMessages.SendMessage("showPhotoCameraAuthorizationCallback",
            $$"""{"type":{{args[0]}},"result":{{Granted}}}"""));

        sdk.AddHandler("fileSelectorStatic", args =>
        {
            if (!DesktopScreens.TryEnqueueScreen<FileScreen>("Sdk/Files", screen => screen.ShowFilePicker((string?)args[0] ?? "", Choose))) Choose("");
        });

        static void Choose(string path) => SendResult("serverFileSelectorCallBack", "path", path);
    }

    static void SendResult(string method, string name, string value) =>
        NativeMessages.SendMessage(method, PlainJson.ConvertToJson(new Dictionary<string, string> { [name] = value }));

    /// <summary>Draws a QR code and returns the path of the image, or an empty string if that fails. The image is enlarged if the code doesn't fit.</summary>
    static string SaveQRCodeImage(string content, int width, int height, int padding)
    {
        try
        {
            var code = new QRCodeWriter().encode(content, BarcodeFormat.QR_CODE, Math.Max(0, width), Math.Max(0, height),
                new Dictionary<EncodeHintType, object> { [EncodeHintType.CHARACTER_SET] = "UTF-8", [EncodeHintType.MARGIN] = Math.Max(0, padding) });
            var picture = new Texture(code.Width, code.Height);
            for (var at = 0; at < code.Width * code.Height; at++)
                picture.Pixels.AsSpan(4 * at, 3).Fill(code[at % code.Width, at / code.Width] ? byte.MinValue : byte.MaxValue);
            for (var alpha = 3; alpha < picture.Pixels.Length; alpha += 4) picture.Pixels[alpha] = byte.MaxValue;

            var name = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{width} {height} {padding} {content}")).AsSpan(0, 8));
            var folder = Directory.CreateDirectory(Path.Combine(DesktopSDK.Folder, "Codes"));
            var path = Path.Combine(folder.FullName, name + ".png");
            SafeFile.Write(path, picture.ToPng());
            return path;
        }
        // The content is empty or too long for a QR code, or the file can't be written.
        catch (Exception failure) when (failure is ArgumentException or WriterException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The QR code can't be created: {failure.Message}");
            return "";
        }
    }
}
