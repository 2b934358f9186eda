namespace GameFramework;

/// <summary>Decides whether there is something new of one kind.</summary>
public class RedDotTriggerBase
{
    public virtual bool ShowRedDot(RedDotArgsBase? args) => false;
}
