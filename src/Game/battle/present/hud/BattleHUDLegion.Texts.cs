namespace Banners;

/// <summary>Floating text on the nameplate: script messages, skill names, and attached numbers and icons.</summary>
public sealed partial class BattleHUDLegion
{
    /// <summary>How long the name of a skill stays.</summary>
    const float showTime = 2;

    readonly List<UIText> texts_ = [];
    readonly List<IBattleHUDAttachment> infos_ = [];

    public bool isShowingText => texts_.Count > 0;

    public void saveInfo(IBattleHUDAttachment info) => infos_.Add(info);
    public void removeInfo(IBattleHUDAttachment info) => infos_.Remove(info);

    /// <summary>Returns all attachments to their pools.</summary>
    public void removeInfos()
    {
        foreach (var info in infos_.ToArray()) info.collocation();
        infos_.Clear();
    }

    public void showText(string key, string color)
    {
        if (!Object.IsActiveInHierarchy) return;
        var text = hudMgr.getOneText(m_TextNode);
        text.PlainText = ColorUtil.FillStrColor(Localization.findLocText(key), color);
        text.Object.LocalPosition = new(0, 5, 0);
        texts_.Add(text);
        text.Object.MoveLocalTo(Only.Y(50), 2).OnDone(() =>
        {
            texts_.Remove(text);
            hudMgr.releaseText(text);
        });
    }

    public void showSkillName(g_hero_skill skill)
    {
        if (!Object.IsActiveInHierarchy) return;
        var banner = hudMgr.getOneSkowSkillName(m_ImageNode);
        banner.Init(this, skill, showTime);
    }

    /// <summary>A legion far off screen is silent.</summary>
    public void talk(TalkMoment moment)
    {
        if (bl.isDisplayTalkBubble && isInSight_) hudMgr.getTalk(bl.player.isOffensive).say(this, moment);
    }
}

/// <summary>A pooled, temporary attachment of a nameplate.</summary>
public interface IBattleHUDAttachment
{
    void collocation();
}

/// <summary>The name of a skill over the legion that uses it. It is hidden with the nameplates during a cutscene, which has a banner with the name.</summary>
public sealed class BattleHUDLegionShowSkill : UiComponent, IBattleHUDAttachment
{
    public Image m_Bg = null!;
    public BattleHeroNameColorAsset m_Asset = null!;
    public UIText m_Text = null!;

    BattleHUDLegion? legion_;

    public Action<BattleHUDLegionShowSkill>? endCB { get; set; }

    protected override void LateUpdate()
    {
        if (legion_ == null) return;
        Object.GetOrAdd<OpacityGroup>().Alpha = legion_.hudMgr.plates.Alpha;
        Object.LocalPosition = new(0, 5, 0);
        legion_.hudMgr.keepInside(this, m_Bg);
    }

    public void Init(BattleHUDLegion legion, g_hero_skill skill, float seconds)
    {
        legion_ = legion;
        legion.saveInfo(this);
        if (skill.rarity is >= 1 and <= 5) m_Text.style = m_Asset.getUITextStyle(skill.rarity);
        m_Text.text = skill.name;
        Run(wait());

        IEnumerator<Wait> wait()
        {
            yield return Wait.Game(seconds);
            End();
        }
    }

    public void End()
    {
        legion_.Live()?.removeInfo(this);
        legion_ = null;
        if (endCB is { } end) end(this);
        else Object.Destroy();
    }

    void IBattleHUDAttachment.collocation() => End();
}
