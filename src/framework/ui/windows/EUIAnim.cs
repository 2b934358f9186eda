namespace GameFramework;

/// <summary>The animation with which a window opens or closes. <see cref="Customize"/> runs the window's own routine.</summary>
public enum EUIAnim { None, FadeIn, FadeOut, ScaleIn, ScaleOut, Customize }
