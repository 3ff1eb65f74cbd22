using Banners.Engine;

namespace Banners.Tools;

/// <summary>What a player shows to his friends: a hero he has won.</summary>
sealed class ShareHeroShot : GameShot
{
    public override string Name => "share-hero";
    public override bool IsWindow => false;

    public override void Edit(cs_player_state player) => player.heros = [new() { guid = 1, id = 15005, level = 30 }];

    public override void Open() => ShareMgr.inst!.ShowHeroPreview(GameMgr.inst.playerState.heroStates.Values.First(h => h.isNormal));
}

/// <summary>The same for a moment of a battle.</summary>
sealed class ShareBattleShot() : BattleShot("share-battle", 630)
{
    protected override void Act(int frame)
    {
        if (frame == 600) World.Current.Scenes.Find<BattlePanel_Top>()!.Share();
    }
}
