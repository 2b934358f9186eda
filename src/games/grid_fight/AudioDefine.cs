namespace Proj_serka;

/// <summary>IDs of the sounds in the audio table.</summary>
public static class AudioDefine
{
    public const int
        music = 1001,
        c_attack_move = 2001,
        c_attack_unmove = 2002,
        c_attack_unmove_bee = 2003,
        c_compound = 2004,
        c_friendFalls = 2008,
        c_foeFalls = 2009,
        c_lastBlow = 2010,
        c_pickUp = 2011,
        c_place = 2012,
        c_charge = 2013,
        c_intoBag = 2014,
        ui_fail = 2101,
        ui_getGold = 2102,
        ui_openClose = 2103,
        ui_purchase = 2104,
        ui_returntable = 2105,
        ui_win = 2106,
        ui_unlock = 2107,
        ui_tab = 2108,
        ui_switch = 2109;

    /// <summary>Plays a sound. Returns the ID of the playing instance, or -1 if the sound can't be played.</summary>
    public static int PlayAudio(int id, AudioCompositeType type = AudioCompositeType.Parallel) =>
        UIAudioManager.Instance.Play(type, [id]) is { Length: > 0 } playing ? playing[0] : -1;
}
