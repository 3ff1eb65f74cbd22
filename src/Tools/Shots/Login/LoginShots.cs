using Banners.Engine;

namespace Banners.Tools;

/// <summary>The character creation screen, with one of the characters selected.</summary>
abstract class RoleShot : IShot
{
    public abstract string Name { get; }

    protected virtual byte Role => 0;

    public void Build(SceneObject root, bool isEnglish)
    {
        SampleGame.Begin(root.World, isEnglish);
        UIWindowMgr.inst!.Object.Parent!.Destroy();
        root.World.Scenes.Load("ui_createRole");
    }

    public virtual bool Step(World world, int frame)
    {
        if (frame == 2)
        {
            UI_GameCG.Inst!.Hide();
            var panel = world.Scenes.Find<UI_Createplayer>(hidden: true)!;
            world.Scenes.Find("MainCamera", hidden: true)!.IsActive = true;
            panel.Show();
            if (Role > 0) panel.ChooseRoleButtons[Role - 1].Object.Get<Button>()!.Click.Raise();
        }
        return frame < 60;
    }
}

sealed class RolesShot : RoleShot
{
    public override string Name => "roles";
}

sealed class ChosenRoleShot : RoleShot
{
    public override string Name => "role";
    protected override byte Role => 4;
}

sealed class AgreementShot : RoleShot
{
    public override string Name => "UI_Explain";
    protected override byte Role => 1;

    public override bool Step(World world, int frame)
    {
        if (frame == 30) world.Scenes.Find<UI_Createplayer>()!.OnButtonUserAgreement();
        return base.Step(world, frame);
    }
}

/// <summary>Two people talk; the player answers.</summary>
sealed class TalkShot : GameShot
{
    public override string Name => "UI_Talk";

    public override void Open() => UIWindowMgr.open("UI_Talk", new UI_Talk_TalkData(1101));

    public override bool Step(World world, int frame)
    {
        if (frame == 12) world.Scenes.Find<UI_Talk>()!.next();
        return frame < 40;
    }
}

sealed class NoticeShot : GameShot
{
    public override string Name => "UI_Notice";

    public override void Open() => UIWindowMgr.open("UI_Notice");
}

/// <summary>The narration, told up to its second stop.</summary>
sealed class NarrationShot : IShot
{
    public string Name => "narration";

    public void Build(SceneObject root, bool isEnglish)
    {
        SampleGame.Begin(root.World, isEnglish);
        UIWindowMgr.inst!.Object.Parent!.Destroy();
        var story = root.World.Templates.New("FirstStory", new SceneObject("Stage").Add<Canvas>().Object, isActive: true).Get<UI_FirstGameStory>()!;
        story.type = UI_FirstGameStory.StoryType.first;
        story.Show();
    }

    public bool Step(World world, int frame)
    {
        if (frame is 5 or 50 or 100) world.Scenes.Find<UI_FirstGameStory>()!.OnClick();
        return frame < 230;
    }
}

/// <summary>The title screen, waiting for a tap.</summary>
class TitleShot : IShot
{
    public virtual string Name => "title";

    public void Build(SceneObject root, bool isEnglish)
    {
        SampleGame.Begin(root.World, isEnglish);
        UIWindowMgr.inst!.Object.Parent!.Destroy();
        root.World.Scenes.Load("login");
    }

    public bool Step(World world, int frame)
    {
        if (frame != 1) return frame < 30;
        var login = world.Scenes.Find<UI_Login>()!;
        login.StopAllCoroutines();
        login.screen.IsActive = true;
        Show(login);
        return true;
    }

    protected virtual void Show(UI_Login login) => login.touchStart.IsActive = true;
}

/// <summary>The servers that a player can choose from.</summary>
sealed class ServersShot : TitleShot
{
    public override string Name => "servers";

    protected override void Show(UI_Login login)
    {
        login.loginUI.IsActive = true;
        login.targetServer.Show(Servers());
        login.targetServer.ShowServerList();
    }

    static System.Text.Json.Nodes.JsonObject Servers()
    {
        string[] names = ["桃园结义", "三顾茅庐", "草船借箭", "火烧赤壁", "单刀赴会", "七擒孟获", "空城妙计"];
        var servers = Enumerable.Range(1, 45)
            .Select(i => $$"""{"order_number":{{i}},"id":{{i}},"ip":"here","state":{{(i % 9 == 4 ? 0 : 1)}},"name":"{{names[i % names.Length]}}","port":1}""");
        return (System.Text.Json.Nodes.JsonObject)System.Text.Json.Nodes.JsonNode.Parse(
            $$"""
            {"result":"ok","servers":[{{string.Join(',', servers)}}],"player_list":[
              {"server_id":12,"role_name":"青梅煮酒","role_level":24,"role_icon":"role_2"},
              {"server_id":40,"role_name":"老黄忠","role_level":7,"role_icon":"role_3"}]}
            """)!;
    }
}

sealed class StudyShot : GameShot
{
    public override string Name => "UI_Battle_Study";

    public override void Edit(cs_player_state player) => player.guide.current_index = new() { guide_stage = 2, index = 6 };

    public override void Open() => UIWindowMgr.open("UI_Battle_Study", new UI_Battle_Study_Data());
}
