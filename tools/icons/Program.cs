using Icons;

var settings = args.Where(static a => a.Contains('=')).Select(static a => a.Split('=', 2)).ToDictionary(static a => a[0], static a => a[1]);
var names = args.Where(static a => !a.Contains('=')).ToArray();
if (names.Length < 3)
{
    Console.WriteLine("Renders models of a game as SVG pictures: "
        + "icons <game> <folder> [turn=200] [down=14] [size=128] [finest=10] [owner=#3A8CFF] [edge=#232A52] [lock=#3A4680] <template or solid>...");
    return 1;
}
if (!Directory.Exists(Path.Combine(App.ContentFolder, App.ContentPlatform.ToString(), names[0])))
{
    Console.Error.WriteLine($"There is no built game '{names[0]}'. The names of games are their folders in content/.");
    return 1;
}
string[] numbers = ["turn", "down", "size", "finest"];
if (numbers.FirstOrDefault(key => settings.TryGetValue(key, out var text) && !float.TryParse(text, out _)) is { } wrong)
{
    Console.Error.WriteLine($"The value of '{wrong}' must be a number.");
    return 2;
}

using var game = new HeadlessGame(new()
{
    Components = ComponentListAttribute.CreateLists(typeof(GameFramework.UIModule).Assembly),
    DataFolder = Path.GetTempPath(),
    BeforeFirstScene = () =>
    {
        var packages = Path.Combine(App.ContentFolder, App.ContentPlatform.ToString(), names[0]);
        foreach (var file in Directory.EnumerateFiles(packages, "*.pack", SearchOption.AllDirectories)) AssetPackage.OpenFromFile(file);
    },
});
Directory.CreateDirectory(names[1]);
foreach (var name in names[2..])
{
    var figure = Assets.Find<Template>(name.Contains('/') ? name : "Prefabs/" + name)?.Instantiate();
    if (figure == null && Assets.Find<Mesh>(name) is { } solid) (figure = new SceneObject(name)).Add<MeshRenderer>().Mesh = solid;
    if (figure == null)
    {
        Console.WriteLine($"There is no template 'Prefabs/{name}' and no solid '{name}'.");
        return 1;
    }
    foreach (var animator in figure.GetAllInBranch<Animator>())
        if (animator.FirstClip.Length > 0) animator.ShowFirstFrame(animator.FirstClip);
    var view = new View(GetNumber("turn", 200), GetNumber("down", 14), GetNumber("size", 128), GetColour("owner", "#3A8CFF"));
    var outlines = new Outlines(view.RenderModel(figure), (int)GetNumber("finest", 10));
    Write(Asset.GetLastPartOfPath(name), Drawing.CreatePictureSvg(outlines, view.Size, GetColour("edge", "#232A52")));
    if (settings.ContainsKey("lock")) Write(name + "_lock", Drawing.CreateSilhouetteSvg(outlines, view.Size, GetColour("lock", "#3A4680")));
    figure.Destroy();
    game.Step();
}
return 0;

float GetNumber(string key, float otherwise) =>
    settings.TryGetValue(key, out var text) ? float.Parse(text, System.Globalization.CultureInfo.InvariantCulture) : otherwise;

Colour GetColour(string key, string otherwise) =>
    Colour.TryParse(settings.GetValueOrDefault(key, otherwise), out var colour) ? colour
        : throw new ArgumentException($"The value of '{key}' must be a colour.");

void Write(string name, string svg)
{
    var path = Path.Combine(names[1], name + ".svg");
    File.WriteAllText(path, svg);
    Console.WriteLine($"{path}  {svg.Length} bytes");
}
