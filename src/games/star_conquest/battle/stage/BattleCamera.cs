namespace Proj_rivo;

/// <summary>The camera of the battles: shows all towers of a level, comes closer for a moment, and shakes.</summary>
sealed class BattleCamera
{
    /// <summary>Width of the screen for which the scene and the levels' <see cref="LevelConfig.CameraSize"/> are made, relative to its height.</summary>
    public const float ReferenceAspect = 720f / 1280;
    /// <summary>The largest size of the camera at which the islands fill the screen. For larger ones, they are enlarged.</summary>
    const float FilledSize = 2;
    /// <summary>Factor by which the islands are also widened on screens that are wider than <see cref="ReferenceAspect"/>.</summary>
    const float WideGround = 1.2f;

    readonly Camera camera;
    /// <summary>The camera's position in the scene's template, whose height it always keeps.</summary>
    readonly Vector3 scenePosition;
    /// <summary>The position from which the camera shows the whole current level.</summary>
    Vector3 restPosition;
    /// <summary>The camera's return from a place that it has shown from close up, or null before the first one.</summary>
    Tween? zoomReturn;

    public BattleCamera(Camera camera)
    {
        this.camera = camera;
        restPosition = scenePosition = camera.Object.Position;
    }

    /// <summary>Shows the whole level.</summary>
    /// <param name="size">Half the height of the visible area, on a screen of 9:16.</param>
    /// <param name="grounds">The parent of the islands, which must fill the area.</param>
    public void ShowLevel(float size, SceneObject? grounds)
    {
        var aspect = Screen.Size.X / Screen.Size.Y;
        var isWide = aspect > ReferenceAspect;
        var land = new Vector3(MathF.Max(1, size / FilledSize));
        if (grounds != null) grounds.LocalScale = isWide ? land with { X = land.X * WideGround } : land;
        if (!isWide) size *= ReferenceAspect / aspect;
        restPosition = FindCameraPosition(size);
        Tween.KillAllOf(camera.Object);
        (camera.Size, camera.Object.Position) = (size, restPosition);
    }

    /// <summary>Returns the camera position that puts the towers in the middle between the display at the top and the tools at the bottom.</summary>
    Vector3 FindCameraPosition(float size)
    {
        // In units: the height of a tower, and the distance of its label in front of it.
        const float roof = 0.8f, label = 0.35f;
        // Shares of the screen's height that are covered.
        const float display = 0.13f, lowerEdge = 0.03f, toolBar = 0.14f;
        var towers = LevelControl.I.Stars;
        if (towers.Count == 0) return scenePosition;
        var (forward, up) = (camera.Object.Forward, camera.Object.Up);
        var (left, right) = (towers.Min(static star => star.StartPos.X), towers.Max(static star => star.StartPos.X));
        var (near, far) = (towers.Min(static star => star.StartPos.Z), towers.Max(static star => star.StartPos.Z));
        var covered = LevelControl.I.GetToolIndex() < 0 ? lowerEdge : toolBar;
        // Vertical distance between the middle of the towers and the middle of the screen, measured on the screen.
        var lift = (roof * up.Y - label * up.Z) / 2 - (covered - display) * size;
        var middle = new Vector3((left + right) / 2, 0, (near + far) / 2 + lift / up.Z);
        return middle + forward * (scenePosition.Y / forward.Y);
    }

    /// <summary>Shows a place from close up, and returns to the whole level after some seconds.</summary>
    public void ZoomToBriefly(Vector3 place, float wait)
    {
        const float near = 0.6f, returnTime = 0.8f, chest = 0.4f;
        var target = camera.Object;
        // End a shake or an earlier close-up, because it would move the camera away from the place.
        Tween.KillAllOf(target, complete: true);
        var size = camera.Size;
        place.Y += chest;
        target.Position = place + target.Forward * ((restPosition.Y - place.Y) / target.Forward.Y);
        camera.Size = size * near;
        target.TweenPosition(restPosition, returnTime).SetDelay(wait).SetEase(Ease.SineInOut);
        zoomReturn = Tweens.TweenValue(camera, static camera => camera.Size, static (camera, value) => camera.Size = value, size, returnTime)
            .SetDelay(wait).SetEase(Ease.SineInOut);
    }

    /// <summary>Shakes the camera. A strength of 1 is for the last blow of a battle.</summary>
    public void Shake(float strength)
    {
        const float swingTime = 0.07f, width = 0.045f;
        const int swings = 5;
        // Don't shake a close-up: the camera would jump from the place that it shows to the middle of the level.
        if (!camera.IsEffectivelyEnabled || zoomReturn is { IsDone: false }) return;
        var target = camera.Object;
        var swing = target.Right * (width * strength);
        Tween.KillAllOf(target);
        target.Position = restPosition - swing;
        target.TweenPosition(restPosition + swing, swingTime).SetLoops(swings, Loop.BackAndForth)
            .AddCompletionCallback(() => target.TweenPosition(restPosition, swingTime));
    }
}
