namespace Proj_serka;

/// <summary>Lets a piece of scenery drift to the left and come back on the right.</summary>
public sealed class SceneMoveMono : Component
{
    /// <summary>Half the width of the way.</summary>
    public float moveArea = 9;
}
