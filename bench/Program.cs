using Bench;

// The figures come here; until then this shows their scene.
Scenes.Define("battlefield", _ => new Battlefield().Build(soldiers: 300));
return Game.Run(new() { FirstScene = "battlefield" });
