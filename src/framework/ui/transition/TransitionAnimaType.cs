/*
 * Records which fade TransitionAnima started last; None lets either one start.
 */
namespace GameFramework;

public enum TransitionAnimaType { None, Show, Hide }
