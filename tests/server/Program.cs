/*
 * Runs the test server from the command line: it checks the arguments, starts GameServer with its
 * accounts in the user's local application data, and then turns console input into faults.
 */
using System.Globalization;
using Serving;

const int UsualPort = 5080, LastPort = 65535;
var port = UsualPort;
// TryParse writes the port as a side effect; without arguments it keeps the usual one.
if (args.Length > 2 || args is [var chosen, ..] && !(int.TryParse(chosen, CultureInfo.InvariantCulture, out port) && port is >= 0 and <= LastPort)
    || args is [_, var files] && !Directory.Exists(files))
{
    Console.Error.WriteLine($"""
        Starts game servers on this machine, and prints the variables with which the game uses them.

          server [port] [folder]

        port      {UsualPort} by default, 0 for any free one
        folder    an existing folder with files for download
        """);
    return 2;
}
var folder = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "ToyBattlesServer");
Directory.CreateDirectory(folder);
GameServer server;
// A port that is already in use ends up here as an IOException.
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
// A known fault name and a path inject a fault without a practical limit on requests. Other input,
// not just an empty line, clears all faults.
while (Console.ReadLine() is { } line)
    if (line.Split(' ') is [var name, var path] && Enum.TryParse<Fault>(name, ignoreCase: true, out var fault)) server.InjectFault(path, fault);
    else server.ClearFaults();
// Input may end at once, for example when run in the background, and the server must outlive it.
Thread.Sleep(Timeout.Infinite);
return 0;
