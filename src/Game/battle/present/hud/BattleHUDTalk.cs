namespace Banners;

/// <summary>
/// What a hero says in battle, in a speech bubble over his legion. Each side has one bubble, with a pause after each line, so that the field stays readable.
/// Only a hero who casts his skill interrupts another one.
/// </summary>
public sealed class BattleHUDTalk : UiComponent, IBattleHUDAttachment
{
    /// <summary>In real time, because reading doesn't get faster with the battle.</summary>
    const double LineTime = 2.2, Pause = 2;

    /// <summary>The height over the nameplate.</summary>
    const float Above = 16;

    /// <summary>A cutscene hides the nameplates, so the bubble is then over the hero himself: this high over the ground, above his skill's sign.</summary>
    const float SignTop = 14;

    /// <summary>Once a cutscene has left this point of the speaker behind, his line is hidden: at the edge of the screen it would point at nobody.</summary>
    const float BodyHeight = 4;

    /// <summary>How fast it rises above the name of another legion's skill, in units a second.</summary>
    const float RiseSpeed = 120;

    const string AnyLine = "random";

    public OpacityGroup m_cg = null!;
    public Image m_Paper = null!;
    public UIText m_Text = null!;

    BattleHUDMgr mgr_ = null!;
    BattleHUDLegion? speaker_;
    float rise_;

    /// <summary>The line on the screen, and the moment that it belongs to.</summary>
    public TalkMoment? moment { get; private set; }

    public void init(BattleHUDMgr mgr) => mgr_ = mgr;

    public void say(BattleHUDLegion speaker, TalkMoment about)
    {
        if (Object.IsActive && about is not TalkMoment.Cast) return;
        string line = findLine(GameMgr.inst.g_hero_k[(ushort)speaker.bl.info.template_id], about);
        if (line == "") return;
        stop();
        speaker_ = speaker;
        rise_ = 0;
        speaker.saveInfo(this);
        moment = about;
        m_Text.TranslateText = line;
        Object.SetParent(speaker.m_TextNode, keepWorld: false);
        Object.IsActive = true;
        Run(show());
    }

    /// <summary>The key of the hero's own line or of a random one; empty if he says nothing.</summary>
    string findLine(g_hero hero, TalkMoment about)
    {
        string line = about switch
        {
            TalkMoment.Kill => hero.battle_kill_bubble,
            TalkMoment.Killed => hero.battle_killed_bubble,
            TalkMoment.Cast => hero.battle_active_skill_bubble,
            _ => hero.battle_prepare_skill_bubble,
        };
        if (line != AnyLine) return line;
        var lines = GameMgr.inst.g_hero_battle_buble_k.Values.Where(row => row.id == (byte)about).ToList();
        return lines is [] ? "" : lines[World.Client.Random.Next(lines.Count)].desc;
    }

    IEnumerator<Wait> show()
    {
        m_cg.Alpha = 1;
        yield return Wait.Real(LineTime);
        yield return Wait.For(m_cg.FadeTo(0, 0.25));
        moment = null;
        yield return Wait.Real(Pause);
        stop();
    }

    protected override void LateUpdate()
    {
        if (speaker_ == null) return;
        Object.LocalPosition = new(0, Above, 0);
        float alpha = mgr_.plates.Alpha;
        var sign = mgr_.hudCamera.WorldToScreen(speaker_.bl.lerpPos + new Vector3(0, SignTop, 0));
        if (alpha < 1 && sign.Z > 0) Object.Position = Vector3.Lerp(sign with { Z = Object.Position.Z }, Object.Position, alpha);
        float step = RiseSpeed * World.Clock.RealDelta;
        rise_ += Math.Clamp(mgr_.heightAboveSkillNames(m_Paper) / mgr_.uiScale - rise_, -step, step);
        Object.Position += new Vector3(0, rise_ * mgr_.uiScale, 0);
        if (alpha < 1 && !isOnScreen(speaker_.bl.lerpPos + new Vector3(0, BodyHeight, 0))) Object.Position -= new Vector3(0, 2 * World.Device.Height, 0);
        else mgr_.keepInside(this, m_Paper);
    }

    bool isOnScreen(Vector3 point)
    {
        var at = mgr_.hudCamera.WorldToScreen(point);
        return at.Z > 0 && at.X > 0 && at.X < World.Device.Width && at.Y > 0;
    }

    void stop()
    {
        speaker_.Live()?.removeInfo(this);
        speaker_ = null;
        moment = null;
        m_cg.StopTweens();
        Object.IsActive = false;
        leaveNameplate();
    }

    /// <summary>The last words outlast the speaker's nameplate.</summary>
    void IBattleHUDAttachment.collocation()
    {
        speaker_ = null;
        leaveNameplate();
    }

    /// <summary>A nameplate takes all that is still below it along when its legion dies.</summary>
    void leaveNameplate() => Object.SetParent(mgr_.m_Legion_Text);
}
