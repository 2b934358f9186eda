namespace GameFramework;

/// <summary>The layers of windows, the first lowest. A node of the UI root bears each name.</summary>
public enum EUINode { UIMain, UIWindow, UIPopup, UITip, UIAlert, UIStory, UIMessage }
