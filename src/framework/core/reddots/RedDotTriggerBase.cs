namespace GameFramework;

/// <summary>Base of the triggers, which decide whether the red dots of one type are visible.</summary>
[KnownOutside("For games that show red dots.")]
public class RedDotTriggerBase
{
    public virtual bool ShowRedDot(RedDotArgsBase? args) => false;
}
