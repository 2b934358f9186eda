using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>Emphasises the death that decides a fight with slow motion, a sound and a shake, and after a victory also with confetti and coins.</summary>
static class Finale
{
    const float Quake = 0.3f, DefeatQuake = 0.15f;
    const int Coins = 14;
    /// <summary>Positions of the confetti relative to the fallen fighter.</summary>
    static readonly Vector3[] confetti = [new(-1.6f, 0, -0.5f), new(1.6f, 0, -0.5f)];

    public static void Play(CharacterBase fallen)
    {
        var (place, camera) = (fallen.VisiblePosition, LevelControl.I.FightCamera);
        camera.StartSlowMotion();
        AudioDefine.PlayAudio(AudioDefine.c_lastBlow);
        GameDefine.Vibration();
        if (fallen.CampType == CampType.Player)
        {
            camera.Shake(DefeatQuake);
            return;
        }
        camera.Shake(Quake);
        EffectDefine.PlayEffect(EffectDefine.Scene_LastBlow, place, null);
        foreach (var offset in confetti) EffectDefine.PlayEffect(EffectDefine.Scene_Confetti, place + offset, null);
        GameUI.Current?.ShowCoinFlight(GameDefine.WorldPosToUI(fallen.VisibleBodyPoint), Coins);
    }
}
