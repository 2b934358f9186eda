using Bench;

// Each figure has its name; without one there is the scene of the pictures' figures.
if (args is ["framework"])
{
    FrameworkFigure.Print();
    return 0;
}
Scenes.Define("battlefield", _ => new Battlefield().Build(soldiers: 300));
return Game.Run(new() { FirstScene = "battlefield" });
