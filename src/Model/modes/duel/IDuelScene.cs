namespace Banners;

/// <summary>The battle scene during a real-time duel, as the push handlers see it.</summary>
public interface IDuelScene
{
    void push_pvp_bp_pick(cs_pvp_bp_pick turn);
    void push_pvp_bp_ban(cs_pvp_bp_ban turn);

    /// <summary>The rival has picked a hero.</summary>
    void push_pvp_bp_heroSelecetd(cs_ba_rivalHero pick);

    /// <summary>The rival has banned one of the player's heroes.</summary>
    void push_pvp_bp_heroBaned(ushort heroId);

    bool hasRivalPicked { get; }

    void startBattle(cs_battle_rtspvp_info setup);
    void showResult(cs_pvp_finish verdict);

    /// <summary>The duel ends without a battle. True when the scene tells the player so itself.</summary>
    bool abort();
}
