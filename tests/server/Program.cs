using System.Globalization;
using Serving;

// Usage: server [<port> [<folder with files for download>]]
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
    The game servers are running at {server.Address}. Their accounts are stored in {folder}.
    To play with them:

    TOY_BATTLES_GAME_SERVER={server.Address} TOY_BATTLES_CONTENT_HOST={server.ContentAddress} \
      TOY_BATTLES_TIME_HOST={server.Address} TOY_BATTLES_ACCOUNT=player1 ./play

    To simulate a fault, enter its name and a path, such as "{nameof(Fault.Stall)} /data". An empty line ends all faults.
    Faults: {string.Join(", ", Enum.GetNames<Fault>())}
    """);
while (Console.ReadLine() is { } line)
    if (line.Split(' ') is [var name, var path] && Enum.TryParse<Fault>(name, ignoreCase: true, out var fault)) server.InjectFault(path, fault);
    else server.ClearFaults();
Thread.Sleep(Timeout.Infinite);
return 0;
