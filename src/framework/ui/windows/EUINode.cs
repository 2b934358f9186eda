namespace GameFramework;

/// <summary>The layers of windows, from lowest to highest. The UI root has a child object with each of these names.</summary>
public enum EUINode { UIMain, UIWindow, UIPopup, UITip, UIAlert, UIStory, UIMessage }
