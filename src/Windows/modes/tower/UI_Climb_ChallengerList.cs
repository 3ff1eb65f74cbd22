namespace Banners;

/// <summary>The guardians of the floors around the current one. They talk in turns, and when tapped.</summary>
public sealed class UI_Climb_ChallengerList : UiComponent
{
    const int MaxTalkers = 3, MinDelay = 3, MaxDelay = 6;

    public UI_Climb_Challenger m_Cell = null!;

    List<UI_Climb_Challenger> cells_ = [];

    Random Random => World.Client.Random;

    public void Init(g_climb current, List<g_climb> floors)
    {
        StopAllCoroutines();
        Object.DestroyChildren();
        cells_ = floors.ConvertAll(floor =>
        {
            var cell = m_Cell.Copy(Object, isActive: true);
            cell.Init(floor, floor.id == current.id, tapped => Talk(tapped, 0));
            return cell;
        });
        Run(RandomTalk());
    }

    IEnumerator<Wait> RandomTalk()
    {
        yield return Wait.Game(0.5);
        while (true)
        {
            int delay = 0;
            foreach (var cell in cells_.Where(c => !c.isTalking).OrderBy(_ => Random.Next()).Take(Random.Next(1, MaxTalkers + 1)).ToList())
                Talk(cell, delay += Random.Next(MinDelay, MaxDelay + 1));
            yield return Wait.Frame;
            yield return Wait.For(() => !cells_.Exists(c => c.isTalking));
        }
    }

    /// <summary>No line is in two bubbles at once; without a free one the guardian stays silent.</summary>
    void Talk(UI_Climb_Challenger cell, int delay)
    {
        var tower = GameMgr.inst.playerState.climbState;
        var free = (cell.sta.id > tower.climbId ? tower.climbBadTalkL : tower.climbGoodTalkL).FindAll(line => !cells_.Exists(c => c.talkContent == line));
        if (!cell.isTalking && free.Count > 0) cell.ShowTalk(free[Random.Next(free.Count)], delay);
    }
}

/// <summary>One floor's guardian. The current one is larger; those beyond him are dark.</summary>
public sealed class UI_Climb_Challenger : UiComponent
{
    const float CurrentScale = 1.3f;
    const double TalkTime = 8;

    public Image m_Face = null!;
    public SpriteSet m_Faces = null!;
    public UIText m_Number = null!, m_Name = null!, m_Talk = null!;
    public SceneObject m_Body = null!, m_Bubble = null!, m_Frame = null!, m_Box = null!, m_Dark = null!, m_Beaten = null!;

    Action<UI_Climb_Challenger> tapped_ = delegate { };

    public g_climb sta { get; private set; } = null!;

    /// <summary>The line that is shown or about to be.</summary>
    public g_climb_talk? talkContent { get; private set; }

    public bool isTalking => talkContent is not null;

    public void Init(g_climb floor, bool isCurrent, Action<UI_Climb_Challenger> tapped)
    {
        byte cleared = GameMgr.inst.playerState.climbState.climbId;
        sta = floor;
        tapped_ = tapped;
        Object.Name = "Floor" + floor.id;
        m_Number.Number = floor.id;
        m_Name.TranslateText = floor.name;
        m_Face.Show(m_Faces, floor.icon);
        m_Box.IsActive = floor.is_show_box == 1;
        m_Dark.IsActive = floor.id > cleared + 1;
        m_Beaten.IsActive = m_Face.IsGrey = floor.id <= cleared;
        m_Frame.IsActive = isCurrent;
        m_Body.LocalScale = new(isCurrent ? CurrentScale : 1);
    }

    public void OnButtonShowTalk() => tapped_(this);

    public void ShowTalk(g_climb_talk line, double delay)
    {
        talkContent = line;
        m_Talk.PlainText = $"<color=#{line.color}>{Localization.findLocText(line.content)}</color>";
        Run(ShowBubble(delay));
    }

    IEnumerator<Wait> ShowBubble(double delay)
    {
        yield return Wait.Game(delay);
        m_Bubble.IsActive = true;
        yield return Wait.Game(TalkTime);
        HideBubble();
    }

    protected override void Disabled() => HideBubble();

    void HideBubble()
    {
        m_Bubble.IsActive = false;
        talkContent = null;
    }
}
