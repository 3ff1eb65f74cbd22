/*
 * Lists the donation rows of the configuration as cells and lets the member donate through them.
 * The window builds the cells once on opening, redraws the funds when the alliance reports a
 * change, and polls the daily count of donations. Each cell keeps its row, asks the member data
 * every frame whether that donation is allowed, and sends the request on a tap. The reply only
 * floats the two reward texts.
 */
namespace Banners;

/// <summary>The donation options. It stays available with negative funds, because donating restores them.</summary>
public sealed class UI_AllianceDonate : UI_HalfScreenWindow
{
    public UIText m_allianceCurFunds = null!, m_DonateTimesDes = null!;
    public UI_AllianceDonate_Item m_donateItem = null!;

    /// <summary>
    /// Remembers the count last shown, so that the text is written again only when the count
    /// differs.
    /// </summary>
    ChangeDetector donations_;

    void OnOpen()
    {
        if (this.EnterAlliance() is not { } alliance) return;
        new CellList<UI_AllianceDonate_Item>(m_donateItem).Show(GameMgr.inst.g_alliance_donate_k.Values, (item, row) => item.Init(row));
        Follow(alliance, a => ref a.eventInfoUpdate, RefreshUI);
        RefreshUI(alliance);
    }

    void RefreshUI(AllianceState alliance) => m_allianceCurFunds.Number = alliance.funds;

    protected override void Update()
    {
        int used = AllianceWindows.Player.allianceMemberData.daily.donate_times;
        if (donations_.HasChanged(used))
            m_DonateTimesDes.ShowTimesLeft("ui_alliance_donate_remaintimes_desc", used, E_g_global_var.alliance_donate_times_max_daily);
    }
}

public sealed class UI_AllianceDonate_Item : UiComponent
{
    /// <summary>
    /// Indexed by row id minus one: id 1 gives the P key and id 3 the S key. An id outside 1 to 3
    /// leaves the name empty.
    /// </summary>
    static readonly string[] names_ = ["ui_alliance_donate_P", "ui_alliance_donate_H", "ui_alliance_donate_S"];

    /// <summary>The template of the texts that float up after a donation.</summary>
    public UIText text = null!;
    public SpriteSet DB_Coin = null!, DB_Picture = null!;
    public Image m_CoinIcon = null!, m_Picture = null!;
    public UIText donateNameText = null!, m_CoinNum = null!, rewardFundsValue = null!, rewardCoinValue = null!;
    public Button donateBtn = null!;
    public UITextStyle coinNumStyle_can = null!, coinNumStyle_cannot = null!;

    g_alliance_donate row_ = null!;

    static AllianceMemberData Data => AllianceWindows.Player.allianceMemberData;

    public void Init(g_alliance_donate row)
    {
        row_ = row;
        Object.Name = "Donation" + row.id;
        donateNameText.TranslateText = names_.ElementAtOrDefault(row.id - 1) ?? "";
        m_Picture.Show(DB_Picture, "donate_" + row.id);
        rewardFundsValue.PlainText = "+" + row.reward_funds;
        rewardCoinValue.PlainText = "+" + row.reward_coin_num;
        m_CoinIcon.Show(DB_Coin, GameMgr.inst.g_res_type_k[row.need_res_type].icon);
        m_CoinNum.Number = row.need_res_num;
    }

    protected override void Update()
    {
        bool can = Data.CanDonate(row_.id) is AllianceMemberData.DonateError.OK;
        // This sets only the look. DonateBtnClick makes no check of its own and leaves a refusal
        // to Data.Donate, through the refuse callback.
        donateBtn.LooksDisabled = !can;
        m_CoinNum.style = can ? coinNumStyle_can : coinNumStyle_cannot;
    }

    public void DonateBtnClick() => this.Request<AllianceMemberData.DonateError>("DonateError_", (refuse, answer) => Data.Donate(refuse, answer, row_.id), () =>
    {
        ShowFloatingText(row_.reward_coin_num, "ui_resources_alliance_coin", delay: 0);
        // The first text rises for 0.2 and rests for 0.2, so a delay of 0.4 starts this one just
        // as the first begins to fade.
        ShowFloatingText(row_.reward_funds, "ui_resources_alliance_funds", delay: 0.4);
    });

    void ShowFloatingText(uint amount, string unit, double delay)
    {
        var label = text.Copy(text.Object.Parent, isActive: true);
        var start = label.Rect.AnchoredPosition;
        label.PlainText = "+" + amount + StringUtil.ToLocal(unit);
        // The copy is active at once, so it must be transparent while it waits out its delay.
        label.Color = label.Color.WithAlpha(0);
        World.Tweens.Sequence(label.Object).Wait(delay)
            .Append(label.FadeTo(1, 0.2)).Join(label.Object.SlideTo(start + new Vector2(0, 75), 0.2)).Wait(0.2)
            .Append(label.FadeTo(0, 0.2)).Join(label.Object.SlideTo(start + new Vector2(0, 100), 0.2))
            .Call(label.Object.Destroy);
    }
}
