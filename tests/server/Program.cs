using System.Globalization;
using Serving;

// server [<port> [<folder with files to download>]]
var port = args.Length > 0 && int.TryParse(args[0], CultureInfo.InvariantCulture, out var chosen) ? chosen : 5080;
var folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "ToyBattlesServer");
Directory.CreateDirectory(folder);
GameServer server;
try { server = new(folder, port) { ContentFolder = args.Length > 1 ? args[1] : "" }; }
catch (IOException failure)
{
    Console.Error.WriteLine(failure.Message);
    return 1;
}
Console.WriteLine($"""
    The game servers answer at {server.Address}; their accounts are in {folder}.
    Play with them:

    TOY_BATTLES_GAME_SERVER={server.Address} TOY_BATTLES_CONTENT_HOST={server.ContentAddress} \
      TOY_BATTLES_TIME_HOST={server.Address} TOY_BATTLES_ACCOUNT=player1 ./play

    A line such as "{nameof(Fault.Stall)} /data" makes them misbehave ({string.Join(", ", Enum.GetNames<Fault>())}), an empty one makes them well again.
    """);
while (Console.ReadLine() is { } line)
    if (line.Split(' ') is [var name, var path] && Enum.TryParse<Fault>(name, ignoreCase: true, out var fault)) server.InjectFault(path, fault);
    else server.ClearFaults();
Thread.Sleep(Timeout.Infinite);
return 0;
