namespace Banners;

[BattleModeFor(E_g_battle_type.juezhan)]
sealed class CampWarMode : BattleMode
{
    public override (float Hp, float Fury) CardBars(Battle_Embattle_BoxInfo box, HeroState hero) => (1, box.isOffensive ? LuckFury(hero) : 0);
}
