namespace GameFramework;

/// <summary>How a window comes or goes. <see cref="Customize"/> runs the window's own routine.</summary>
public enum EUIAnim { None, FadeIn, FadeOut, ScaleIn, ScaleOut, Customize }
