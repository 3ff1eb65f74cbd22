namespace Banners;

/// <summary>A banner for the chapter that begins. Its animation ends it.</summary>
public sealed class UI_GuideNewStage : UiComponent
{
    public UIText Chapters = null!, Title = null!;

    void OnOpen(UI_GuideNewStage_Data data)
    {
        UISoundMgr.Play(UISoundPlayType.OneShotSound, "ui_guide_stage");
        if (GameMgr.inst.g_guide_stage_k.GetValueOrDefault(data.Stage) is { } row) Chapters.text = row.name;
        Title.format("ui_guidenewstage_chapter", StringUtil.ParseCN_Num(data.Stage));
    }

    [AtAnimationEnd]
    public void CloseWindow() => Object.Destroy();
}
