namespace GameFramework;

/// <summary>Puts the text of its key into the label on the same object.</summary>
public abstract class LangTextBase : Component, IUILang
{
    string key = "", textBefore = "";
    Label? textTarget;

    protected abstract string Read(string key);

    public string Key
    {
        get => key;
        set
        {
            if (key == value) return;
            key = value;
            Refresh();
            textBefore = Value;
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

    public void Refresh() => Value = Read(key);

    // Once more, for the language may have changed. A window may have written its own text into a page that comes later.
    protected override void OnCreated()
    {
        if (Value == textBefore) Refresh();
    }
}
