namespace Banners;

/// <summary>The spears-against-cavalry tutorial: shows a hint, once, if the player does not win fully.</summary>
public sealed partial class BattleStopping
{
    const ushort SpearBattle = 10014;
    const uint EnoughPower = 12500;

    /// <summary>
    /// 0 until the advice was given; 1 while the next formation screen has to show how to rearrange the heroes; 2 when nothing is left to show.
    /// </summary>
    internal static readonly BattlePreference SpearAdvice = new("~Battle10014Guide");

    bool CheckBattle10014Guide => Launch?.sbs is { battle_id: SpearBattle } && result_.star < StarNum && SpearAdvice.get(0) == 0;

    void Battle10014Guide()
    {
        var player = Player!;
        bool isStrong = player.playerInfo.power >= EnoughPower;
        bool hasSpears = player.BAOffensive is { } ba && ba.heros.Exists(guid => player.heroStates.GetValueOrDefault(guid) is { } hero
            && (E_g_profession)hero.heroStat.prof is E_g_profession.lancer or E_g_profession.siege or E_g_profession.axe);
        if (!isStrong) SpearAdvice.set(2);
        else if (hasSpears) SpearAdvice.set(1);
        UIWindowMgr.forceGuide(isStrong && hasSpears ? "Guide_3_8_ok" : "Guide_3_8_error");
    }
}
