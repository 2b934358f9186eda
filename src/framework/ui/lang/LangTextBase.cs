namespace GameFramework;

/// <summary>Puts the text of its key into the label on the same object.</summary>
public abstract class LangTextBase : Component, IUILang
{
    string key = "";
    Label? textTarget;

    protected abstract string Read(string key);

    public string Key
    {
        get => key;
        set
        {
            if (key == value) return;
            key = value;
            if (IsCreated) Refresh();
        }
    }

    public string Value
    {
        get => textTarget?.Text ?? "";
        set
        {
            textTarget ??= Get<Label>();
            if (textTarget != null) textTarget.Text = value;
        }
    }

    public void Refresh() => Value = Read(key);

    // Before anything is shown, so that no foreign word flashes up.
    protected override void OnCreated() => Refresh();
}
