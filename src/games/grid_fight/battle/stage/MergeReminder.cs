namespace Proj_serka.Fight;

/// <summary>When the player doesn't go on for a while, those of his fighters who can merge wave at him.</summary>
public sealed class MergeReminder
{
    const float Patience = 6, WaveTime = 1.4f;

    readonly Invitation invitation = new();
    /// <summary>Seconds since the last press or wave.</summary>
    float waited;
    bool isWaving;

    public void Update(float seconds)
    {
        if (Input.IsPointerDown || !IsPlayersTurn) Stop();
        else if ((waited += seconds) < (isWaving ? WaveTime : Patience)) return;
        else if (isWaving) Stop();
        else Begin();
    }

    static bool IsPlayersTurn => GameState.GameStateControl.I.gameState == GameState.GameState.Ready
        && FightControl.I.ActiveUpdate && !BagControl.I.IsOpenBag && GuideManager.Instance.IsGuideOver();

    void Begin()
    {
        waited = 0;
        var fighters = FightManager.Instance.CharacterGridDatas;
        var one = fighters.Find(fighter => FightManager.CanMerge(fighter.characterId) && fighters.Exists(other => other != fighter && other.characterId == fighter.characterId));
        if (one == null) return;
        invitation.Begin(one.characterId, null);
        isWaving = true;
    }

    public void Stop()
    {
        if (isWaving) invitation.End();
        (isWaving, waited) = (false, 0);
    }
}
