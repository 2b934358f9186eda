using System.Text;
using System.Text.Json.Nodes;

namespace Serving;

/// <summary>The reply to a request, before an injected fault changes it.</summary>
sealed class Response
{
    public int Status { get; init; } = 200;
    public string ContentType { get; init; } = "application/json;charset=UTF-8";
    public byte[] Body { get; set; } = [];
    public Dictionary<string, string> Headers { get; } = [];

    public static Response CreateText(string text, string type = "application/json;charset=UTF-8") =>
        new() { Body = Encoding.UTF8.GetBytes(text), ContentType = type };

    /// <summary>Returns a successful reply in the JSON format of the game servers.</summary>
    public static Response CreateSuccess(JsonNode? data) => CreateText(new JsonObject { ["code"] = 0, ["msg"] = "", ["data"] = data }.ToJsonString());
    public static Response CreateError(int code, string message) => CreateText(new JsonObject { ["code"] = code, ["msg"] = message }.ToJsonString());
}
