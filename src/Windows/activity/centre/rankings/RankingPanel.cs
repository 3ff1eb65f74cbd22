/*
 * Created connects the scroller to Lines and makes one reward row per band. A derived panel
 * supplies the bands, fetches its ranking in Fill, and passes the result to ShowLines or AddLines
 * and to ShowOwn. ShowLines replaces the ranking and AddLines appends to it. ShowOwn also marks
 * the reward rows that the player's rank has reached.
 */
namespace Banners;

/// <summary>One line of a ranking: a player, whom one can look at, or an alliance.</summary>
public sealed record RankingLine(int Rank, string Name, byte Level, uint? Score, uint PlayerId = 0);

/// <summary>The base of the panels that show a ranking, the player's own rank, and the rewards by rank.</summary>
public abstract class RankingPanel : ActivityPanel
{
    public RecycleScroller scroller = null!;
    public UI_PowerRankCell RankCell = null!;
    public UI_PowerReward Reward = null!;
    public SceneObject Rewardlist = null!, Empty = null!;
    public UIText Rank = null!, Own = null!;

    /// <summary>
    /// Kept so that ShowOwn can mark the rows again whenever the rank changes.
    /// </summary>
    readonly List<UI_PowerReward> rewards_ = [];

    protected List<RankingLine> Lines { get; } = [];

    /// <summary>The first and last rank of each band, with the id of its reward.</summary>
    protected abstract IEnumerable<(ushort First, ushort Last, uint RewardId)> Bands { get; }

    protected override string Description => StringUtil.ToLocal(Rules.desc, Rules.max_reward_rank);

    g_activity_power Rules => GameMgr.inst.g_activity_power_k.RowOrEmpty((ushort)Type);

    protected override void Created()
    {
        // The line is looked up when the scroller fills a cell, so Lines and the count given to
        // Reload must match.
        scroller.Initialize((cell, index) => cell.Get<UI_PowerRankCell>()!.Initialized(Lines[index]), RankCell.Object);
        foreach (var band in Bands)
        {
            var row = Reward.Copy(Rewardlist, isActive: true);
            row.InIt(band.First, band.Last, band.RewardId);
            rewards_.Add(row);
        }
    }

    protected void ShowLines(IEnumerable<RankingLine> lines)
    {
        Lines.Clear();
        AddLines(lines);
        scroller.Location(0);
    }

    protected void AddLines(IEnumerable<RankingLine> lines)
    {
        // Sorts the new lines among themselves and not the whole list, so pages have to be added
        // in order of rank.
        Lines.AddRange(lines.OrderBy(line => line.Rank));
        Empty.IsActive = Lines.Count == 0;
        scroller.Reload(Lines.Count);
    }

    /// <summary>A rank of 0 is none.</summary>
    protected void ShowOwn(int rank, string what)
    {
        Rank.format("ui_activity_own_rank", true, rank == 0 ? StringUtil.ToLocal("ui_activity_exchange_rank_text") : rank);
        Own.PlainText = what;
        foreach (var reward in rewards_) reward.InitRank(rank);
    }
}

public sealed class UI_PowerRankCell : UiComponent
{
    public UI_ComTopRank Icon = null!;
    public UIText RankCount = null!, NameText = null!, Level = null!, Score = null!;
    public SceneObject Btn = null!;

    uint playerId_;

    /// <summary>
    /// Sets everything the cell shows, since the scroller can use the same cell for another line
    /// later.
    /// </summary>
    public void Initialized(RankingLine line)
    {
        playerId_ = line.PlayerId;
        Object.Name = $"Rank{line.Rank}";
        Icon.Init(line.Rank);
        // Ranks 1 to 3 get no number and are left to the icon.
        RankCount.Write(line.Rank > 3 ? $"{line.Rank}" : null);
        NameText.PlainText = line.Name;
        Level.PlainText = StringUtil.ToLocal("ui_activity_level", line.Level);
        // A missing score becomes an empty text.
        Score.PlainText = $"{line.Score}";
        // Hidden for alliances, whose PlayerId is 0, and for the player's own line.
        Btn.IsActive = playerId_ != 0 && playerId_ != GameMgr.inst.playerState.playerId;
    }

    /// <summary>True shows the rank as an image, false as a number. Nothing calls it.</summary>
    public void showOrhide(bool isImage)
    {
        Icon.Object.IsActive = isImage;
        RankCount.Object.IsActive = !isImage;
    }

    public void LookPlayerInfo() => this.Request<cs_player_show>(answer => GameMgr.inst.playerState.getPlayerShow(playerId_, answer),
        show => UIWindowMgr.open("UI_PlayerRole", new UI_PlayerRole_player(show)));
}

/// <summary>The reward of a band of ranks.</summary>
public sealed class UI_PowerReward : UiComponent
{
    public UIText Rank = null!, Meet = null!;
    public RewardGrid Items = null!;
    public UITextStyle ReachedStyle = null!, OpenStyle = null!;

    ushort last_;

    public void InIt(ushort first, ushort last, uint rewardId)
    {
        last_ = last;
        // A band of one rank shows a single number, a wider one a span such as 4~10.
        Rank.format("ui_exchange_activity_reward_tips", true, first == last ? last : $"{first}~{last}");
        Items.Show(RwdUtil.RwdId2CSRwds(rewardId));
    }

    public void InitRank(int rank)
    {
        // Compares with the band's last rank alone, so rank 2 counts as reached for the band 4~10
        // as well as for 1~3. Rank 0 reaches none.
        bool isReached = rank != 0 && rank <= last_;
        Meet.TranslateText = isReached ? "ui_exchange_activity_rank_reach" : "ui_exchange_activity_rank_noreach";
        Meet.style = isReached ? ReachedStyle : OpenStyle;
    }
}
