namespace Banners;

/// <summary>Level and experience.</summary>
public sealed partial class PlayerState
{
    public Action<cs_player_add_exp> eventPlayerExpUpdate = delegate { };

    public uint player_exp { get; private set; }

    /// <summary>The experience before the last gain.</summary>
    [Transient("the value before the last push")]
    public uint player_oldexp { get; private set; }

    public uint player_exp_max => LevelStat.need_exp;
    public int maxPlayerLevel => mgr_.g_player_level_k.Count;
    public int maxVIPLevel => mgr_.g_vip_k.Keys.Max();

    g_player_level LevelStat => mgr_.g_player_level_k[playerInfo.level];

    public bool isEnoughPlayerLevel(byte needPlayerLevel) => playerInfo.level >= needPlayerLevel;

    /// <summary>The level before the latest gain of experience; 0 if there was none since the login.</summary>
    [Transient("the latest gain")]
    public byte player_oldlevel { get; private set; }

    public void updatePlayerExp(cs_player_add_exp s)
    {
        player_oldlevel = s.player_level_from;
        player_oldexp = player_exp;
        player_exp = s.player_exp_to;
        eventPlayerExpUpdate(s);
    }
}
