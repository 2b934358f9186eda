namespace GameFramework;

/// <summary>Shows what a key means in the current language, and follows when that changes.</summary>
[KnownOutside]
public interface IUILang
{
    string Key { get; set; }
    string Value { get; set; }
    void Refresh();
}
