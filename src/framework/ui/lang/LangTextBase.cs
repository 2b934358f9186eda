namespace GameFramework;

/// <summary>Shows the text that belongs to a key, in the label on the same object.</summary>
public abstract class LangTextBase : Component, IUILang
{
    string key = "", textOfKey = "";
    Label? textTarget;

    protected abstract string GetTextForKey(string key);

    public string Key
    {
        get => key;
        set
        {
            if (key == value) return;
            key = value;
            Refresh();
            textOfKey = Value;
        }
    }

    public string Value
    {
        get => Target?.Text ?? "";
        set
        {
            if (Target != null) Target.Text = value;
        }
    }

    Label? Target => textTarget ??= Get<Label>();

    public void Refresh() => Value = GetTextForKey(key);

    // Read the text again, because the language may have changed since the key was set. Keep a text that a window has written into the label in the meantime.
    protected override void OnCreated()
    {
        if (Value == textOfKey) Refresh();
    }
}
