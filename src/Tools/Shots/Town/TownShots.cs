using Banners.Engine;

namespace Banners.Tools;

/// <summary>The home town with its people, as a player sees it who has walked to a place.</summary>
abstract class TownShot : IShot
{
    public abstract string Name { get; }

    protected virtual bool IsNight => false;
    protected virtual (float X, float Z) Place => (0, -12);
    protected virtual ushort Mount => 0;

    public void Build(SceneObject root, bool isEnglish)
    {
        var world = root.World;
        var game = SampleGame.Begin(world, isEnglish, Edit);
        game.Answers[cs_request_type.room_players] = () => new cs_room_players { players = [.. People(isEnglish)] };
        world.Scenes.Load(IsNight ? "xinye_night" : "xinye", isAdded: true);
        world.Scenes.Load("room", isAdded: true);
        Open();
    }

    protected virtual void Edit(cs_player_state player)
    {
        player.money = 864_000;
        player.diamond = 2_480;
        player.diamond_real = 60;
        player.player_exp = 900;
        player.player_info.power = 128_640;
        player.player_info.vip = 3;
        player.guide.current_index = new() { guide_stage = 1, index = 3 };
        player.pve_energy = new() { audit_val = 96, max_val = 120 };
        player.pvp_energy = new() { audit_val = 10, max_val = 10 };
    }

    IEnumerable<cs_room_du_info> People(bool isEnglish)
    {
        yield return Person(7, 1, Place.X, Place.Z, isEnglish ? "Green Plum" : "青梅煮酒", 0, Mount, 1);
        yield return Person(8, 2, Place.X + 1.6f, Place.Z + 2.2f, isEnglish ? "Moon over Wu" : "吴宫明月", 0, 0, 2);
        yield return Person(9, 3, Place.X - 2.4f, Place.Z + 3.4f, isEnglish ? "Old Huang" : "老黄忠", 3, 1);
        yield return Person(10, 4, Place.X + 3.4f, Place.Z + 6, isEnglish ? "Little Qiao" : "小乔流水", 0, 5);
    }

    protected virtual void Open() { }

    static cs_room_du_info Person(uint id, byte role, float x, float z, string name, ushort title, ushort mount = 0, ushort thing = 0)
    {
        var row = GameMgr.inst.g_role_info_k[role];
        return new()
        {
            du_id = id, role_id = role, pos_x = x, pos_z = z, name = name, model = row.model, mount_id = mount, guide_stage_id = 2,
            sections = [row.default_head_section, row.default_body_section], attachments = thing == 0 ? [] : [thing],
            titles = title == 0 ? [] : [new() { id = title == 3 ? (ushort)11 : title, index = (byte)title }],
        };
    }

    public bool Step(World world, int frame) => frame < 45;
}

sealed class DayTownShot : TownShot
{
    public override string Name => "town";
}

sealed class NightTownShot : TownShot
{
    public override string Name => "town-night";
    protected override bool IsNight => true;
}

/// <summary>The town HUD with every feature's button unlocked.</summary>
sealed class FullHudShot : TownShot
{
    public override string Name => "town-lord";
    protected override (float X, float Z) Place => (4, -6);

    protected override void Edit(cs_player_state player)
    {
        base.Edit(player);
        player.player_info.level = 60;
        player.player_info.vip = 12;
        player.guide.current_index = new() { guide_stage = 3, index = 8 };
        player.mystic_shop_items.timer = player.month_timer = new() { ts = player.server_ts, dur = 90_000 };
        player.temp.timer = new() { ts = player.server_ts, dur = 5000 };
    }
}

sealed class PondShot : TownShot
{
    public override string Name => "town-pond";
    protected override (float X, float Z) Place => (-11, -4);
}

sealed class MarketShot : TownShot
{
    public override string Name => "town-market";
    protected override (float X, float Z) Place => (9, -3);
    protected override ushort Mount => 3;
}

sealed class GateShot : TownShot
{
    public override string Name => "town-gate";
    protected override (float X, float Z) Place => (2, 16);
}

/// <summary>The one-time announcement of a newly unlocked feature.</summary>
sealed class NewFeatureShot : TownShot
{
    public override string Name => "UI_FlyRwd";

    protected override void Open() => UIWindowMgr.open_sceneEventWindow("UI_FlyRwd", new UI_FlyRwd_Data((byte)E_g_function.alliance));
}

sealed class NewChapterShot : TownShot
{
    public override string Name => "UI_GuideNewStage";

    protected override void Open() => UIWindowMgr.ShowCustomHideTips("UI_GuideNewStage", new UI_GuideNewStage_Data(1));
}

sealed class NewPowerShot : TownShot
{
    public override string Name => "UITips_FlyPower";

    protected override void Open() => UIWindowMgr.ShowCustomHideTips("UITips_FlyPower", new UI_FlyPower_Data(128_640, 98_975));
}

sealed class OwnProfileShot : TownShot
{
    public override string Name => "UI_PlayerRole";
    protected override ushort Mount => 5;

    protected override void Edit(cs_player_state player)
    {
        base.Edit(player);
        player.titles = [new() { id = 1, index = 1, status = cs_title_status.player_on }, new() { id = 2, index = 1, status = cs_title_status.player_on }];
    }

    protected override void Open() => FuncUtil.OpenWindowByFunctionType(E_g_function.player_info);
}

/// <summary>The popup for another player in the town.</summary>
sealed class PlayerInteractiveShot : TownShot
{
    public override string Name => "UI_PlayerInteractive";

    protected override void Open()
    {
        ((SampleGame)GameMgr.inst).Answers[cs_request_type.get_player_info] = () =>
            new cs_player_id { id = 9, role_id = 3, level = 31, vip = 5, power = 204_300 };
        UIWindowMgr.open("UI_PlayerList", new UI_PlayerList_playerList([.. World.Current.Scenes.FindAll<RoomDu>().Where(d => d.duId == 9)]));
    }
}

sealed class PlayerListShot : TownShot
{
    public override string Name => "UI_PlayerList";

    protected override void Open()
    {
        ((SampleGame)GameMgr.inst).Answers[cs_request_type.get_player_info] = () =>
            new cs_player_id { id = 9, role_id = 3, level = 31, vip = 5, power = 204_300 };
        UIWindowMgr.open("UI_PlayerList", new UI_PlayerList_playerList([.. World.Current.Scenes.FindAll<RoomDu>().Where(d => !d.isMe).Take(6)]));
    }
}
