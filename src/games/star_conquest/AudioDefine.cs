/*
 * Names the sounds by number: bgMusic is 1002, and the others run without a gap from 2001 to 2027.
 */
namespace Proj_rivo;

/// <summary>IDs of sounds in the audio table.</summary>
public static class AudioDefine
{
    /// <summary>
    /// The compiler copies constants into the calling code, so other assemblies need a rebuild
    /// after a change.
    /// </summary>
    public const int
        bgMusic = 1002,
        button01 = 2001, error01 = 2002, popup = 2003, start01 = 2004, occupy01 = 2005, occupy02 = 2006, lineon01 = 2007, lineoff01 = 2008,
        victory01 = 2009, fail01 = 2010, gold01 = 2011, HitStar = 2012, HitShip = 2013, UpGrade = 2014, startConect = 2015, iceAttack = 2016,
        unlockSkin = 2017, iceAttack2 = 2018, goldFly = 2019, game_support_hit = 2020, game_support_recover = 2021, game_support_shoot = 2022,
        game_support_show = 2023, game_upgrade = 2024, upgradeUI_upgrade = 2025, lineSnaps = 2026, lastTower = 2027;
}
