namespace Proj_serka.Fight;

/// <summary>The leap of an assassin: he becomes invisible and lands behind the enemy's last row.</summary>
public sealed class AssassinCharacter_JumpState : CharacterStateBase
{
    const float jumpTime = 0.8f;
    /// <summary>Animation clip that hides the assassin and shows the path of his leap.</summary>
    const string Leap = "leap";

    public override void OnEnter(IFsm<CharacterBase> fsm)
    {
        base.OnEnter(fsm);
        var model = belongCharacter.CharacterObject;
        belongCharacter.CanbeAttacked = false;
        EffectDefine.PlayEffect(EffectDefine.Scene_Purchase, model.Position, null);
        belongCharacter.PlayAnima(Leap);
        belongCharacter.SetActive(false);
        model.TweenLocalPosition(FightConst.GetAssassinEndPos(belongCharacter.CampType, belongCharacter.GridIndex), jumpTime).AddCompletionCallback(OnJumpOver);
    }

    void OnJumpOver()
    {
        var model = belongCharacter.CharacterObject;
        EffectDefine.PlayEffect(EffectDefine.Scene_Compound, model.Position, null);
        // The fight may have ended while the assassin was in the air.
        if (!LevelControl.I.ActiveUpdate) return;
        belongCharacter.SetActive(true);
        ChangeState<MovableCharacter_MoveState>(procedureOwner);
    }

    public override void OnLeave(IFsm<CharacterBase> fsm, bool isShutdown)
    {
        base.OnLeave(fsm, isShutdown);
        belongCharacter.CanbeAttacked = true;
    }
}
