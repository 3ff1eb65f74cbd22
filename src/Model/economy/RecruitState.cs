namespace Banners;

/// <summary>The heroes that can be recruited now.</summary>
public sealed class RecruitState(PlayerState ps, cs_recruit_heros heros)
{
    public Action<RecruitState> eventUpdateRecruit = delegate { };

    public enum E_CanRefresh { OK, NotHaveTimeout }

    public List<RecruitHero> recruitHeros { get; private set; } = Offers(ps, heros);

    public ServerTimer? outDoorTimer => getTimerOfType(E_g_recruit_hero_type.outdoor);

    public ServerTimer? getTimerOfType(E_g_recruit_hero_type type) => recruitHeros.Find(h => h.type == type)?.timer;

    /// <summary>New offers come once the outdoor one has run out, or when there is none.</summary>
    public E_CanRefresh canRefresh => outDoorTimer is { isTimeout: false } ? E_CanRefresh.NotHaveTimeout : E_CanRefresh.OK;

    /// <summary>Nothing calls it.</summary>
    public void refreshRecruitHeros(Action<bool> cb) =>
        GameMgr.inst.netRequestIf(canRefresh is E_CanRefresh.OK, cs_request_type.refresh_recruit_heros, null, cb);

    public void updateRecruitHeros(cs_recruit_heros heros)
    {
        recruitHeros = Offers(ps, heros);
        eventUpdateRecruit(this);
    }

    static List<RecruitHero> Offers(PlayerState ps, cs_recruit_heros heros) => heros.recruit_heros.ConvertAll(h => new RecruitHero(ps, h));
}
