namespace GameFramework;

/// <summary>Decides whether there is something new of one kind.</summary>
[KnownOutside("For games that show red dots.")]
public class RedDotTriggerBase
{
    public virtual bool ShowRedDot(RedDotArgsBase? args) => false;
}
