using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Serving;

/// <summary>
/// A local replacement for the game servers. It provides accounts and saves, the time, activities, files for download, and an AI
/// assistant that repeats the question. Tests can inject faults.
/// </summary>
public sealed class GameServer : IDisposable
{
    readonly WebApplication host;
    readonly Accounts accounts;
    readonly List<InjectedFault> faults = [];
    readonly List<string> requests = [];
    readonly Lock state = new();

    /// <summary>Starts the server, on any free port if `port` is 0. Accounts are kept in `accountFolder`, or only in memory if it is null.</summary>
    public GameServer(string? accountFolder = null, int port = 0)
    {
        accounts = new(accountFolder);
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.Services.AddSingleton<IHostLifetime, PassiveLifetime>();
        builder.WebHost.ConfigureKestrel(options => options.Listen(IPAddress.Loopback, port));
        host = builder.Build();
        host.Run(HandleRequest);
        host.StartAsync().GetAwaiter().GetResult();
        Address = host.Urls.First();
    }

    /// <summary>Replaces the default lifetime, which would handle Ctrl+C: that must end the whole program, not only its server.</summary>
    sealed class PassiveLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken stop) => Task.CompletedTask;
        public Task StopAsync(CancellationToken stop) => Task.CompletedTask;
    }

    /// <summary>The server's URL, without a "/" at the end.</summary>
    public string Address { get; }
    public string ContentAddress => Address + ContentHost.Path.TrimEnd('/');

    /// <summary>The folder with the files for download. Empty if there are none.</summary>
    public string ContentFolder { get; set; } = "";
    /// <summary>The API key that requests to the AI assistant must contain.</summary>
    public const string ChatKey = "open-sesame";

    /// <summary>The activities that the server returns, as a JSON array.</summary>
    public string Activities { get; set; } = "[]";
    /// <summary>The player's statistics that the server returns, as JSON.</summary>
    public string PlayerBasic { get; set; } = """
        {"nick":"","vipLevel":0,"loginDayAcc":1,"loginDayStreak":1,"payAcc":0,"level":1,"vipExp":0,
         "gameTimeAcc":0,"avatar":"","exp":0,"interstAdsAcc":0,"videoAdsAcc":0}
        """;
    /// <summary>The server's time in milliseconds since 08:00 on 1 January 1970, local time, which is the format of the games' timestamps.</summary>
    public Func<long> Now { get; set; } = static () => (DateTime.Now.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond - 8 * 3600_000L;

    /// <summary>All requests that the server has received, such as "POST /data/private/get {...}".</summary>
    public string[] Requests { get { lock (state) return [.. requests]; } }

    /// <summary>Makes the next `times` requests fail whose paths begin with `path`. `code` is the error code of <see cref="Fault.ErrorCode"/>.</summary>
    public void InjectFault(string path, Fault fault, int times = int.MaxValue, int code = 1)
    {
        lock (state) faults.Add(new(path, fault, code) { Left = times });
    }

    public void ClearFaults()
    {
        lock (state) faults.Clear();
    }

    public void Dispose() => host.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(2));

    async Task HandleRequest(HttpContext context)
    {
        var path = context.Request.Path.Value ?? "/";
        var body = await new StreamReader(context.Request.Body).ReadToEndAsync();
        InjectedFault? wrong;
        Response answer;
        lock (state)
        {
            requests.Add($"{context.Request.Method} {path} {body}".TrimEnd());
            wrong = faults.Find(other => other.Left > 0 && path.StartsWith(other.Path, StringComparison.Ordinal));
            if (wrong != null) wrong.Left--;
            answer = wrong?.Fault switch
            {
                Fault.Nonsense => Response.CreateText("<html>Please try again later.</html>", "text/html"),
                Fault.HttpError => new() { Status = 500 },
                Fault.ErrorCode => Response.CreateError(wrong.Code, "refused"),
                Fault.NoData => Response.CreateText("""{"code":0,"msg":""}"""),
                Fault.Stall => new(),
                _ => CreateResponse(path, context.Request, body),
            };
        }
        if (wrong?.Fault == Fault.Stall) await Task.Delay(Timeout.Infinite, context.RequestAborted);
        if (wrong?.Fault == Fault.Delay) await Task.Delay(TimeSpan.FromSeconds(3));
        if (wrong?.Fault == Fault.Damage)
        {
            answer.Body = [.. answer.Body];
            for (var i = answer.Body.Length / 2; i < answer.Body.Length; i += 100) answer.Body[i] ^= 0x55;
        }

        (context.Response.StatusCode, context.Response.ContentType, context.Response.ContentLength) = (answer.Status, answer.ContentType, answer.Body.Length);
        foreach (var (name, value) in answer.Headers) context.Response.Headers[name] = value;
        var length = wrong?.Fault switch { Fault.BreakOff => answer.Body.Length / 2, Fault.Drip => 1, _ => answer.Body.Length };
        await context.Response.Body.WriteAsync(answer.Body.AsMemory(0, length));
        // An exception closes the connection after the sent bytes. Aborting the request would discard them.
        if (length < answer.Body.Length) throw new IOException("connection closed by an injected fault");
    }

    Response CreateResponse(string path, HttpRequest request, string body)
    {
        if (path.StartsWith(ContentHost.Path, StringComparison.Ordinal))
            return ContentHost.HandleRequest(ContentFolder, path[ContentHost.Path.Length..], request.Headers.Range);
        JsonNode? json = null;
        try { json = body.Length > 0 ? JsonNode.Parse(body) : null; }
        catch (JsonException) { return Response.CreateError(1, "invalid JSON"); }

        if (path.EndsWith("/chat/completions", StringComparison.Ordinal))
            return request.Headers["api-key"] == ChatKey ? RepeatQuestion(json) : new() { Status = 401 };
        if (accounts.HandleRequest(path, request.Headers["token"], json) is { } answer)
            return path == "/lobby/user/data" && Encoding.UTF8.GetString(answer.Body).Contains("\"code\":0") ? GetLobbyData() : answer;
        return path switch
        {
            "/sys/nowTime" => Response.CreateSuccess(new JsonObject { ["nowTime"] = Now() }),
            "/DateServ/date/getCurrentTime.do" => Response.CreateText(new JsonObject { ["currentTime"] = Now(), ["code"] = 0 }.ToJsonString()),
            "/lobby/activity/list" => Response.CreateSuccess(JsonNode.Parse(Activities)),
            _ => new() { Status = 404 },
        };
    }

    Response GetLobbyData() =>
        Response.CreateSuccess(new JsonObject { ["player_goods"] = new JsonObject { ["list"] = new JsonArray() },
            ["player_basic"] = JsonNode.Parse(PlayerBasic) });

    static Response RepeatQuestion(JsonNode? request)
    {
        var question = (string?)request?["messages"]?.AsArray().LastOrDefault()?["content"] ?? "";
        return Response.CreateText(new JsonObject
        {
            ["id"] = "chat-1", ["object"] = "chat.completion", ["created"] = DateTimeOffset.UtcNow.ToUnixTimeSeconds(), ["model"] = "echo",
            ["choices"] = new JsonArray(new JsonObject
            {
                ["index"] = 0, ["finish_reason"] = "stop", ["message"] = new JsonObject { ["role"] = "assistant", ["content"] = question },
            }),
            ["usage"] = new JsonObject { ["completion_tokens"] = 1, ["prompt_tokens"] = 1, ["total_tokens"] = 2 },
        }.ToJsonString());
    }
}
