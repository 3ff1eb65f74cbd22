namespace Banners;

/// <summary>The figures, and the way between choosing one and looking at it.</summary>
public sealed partial class UI_Createplayer
{
    const float Size = 0.765f;

    Routine? entrance_;

    public void OnButtonChooseRole(RoleInfo role)
    {
        if (Sta_?.Model is { } before) before.IsActive = false;
        Sta_ = role;
        if (role.Model == null) role.Model = Make(role.Data);
        ChoosedIcon.SetPath($"{Icons}{role.Data.player_icon}_big");
        Desc.text = role.Data.desc;
        IsShowChooseIconPanel(false);
    }

    SceneObject? Make(g_role_info role)
    {
        if (DUModel.getModelPrefab(role.model) is not { } model) return null;
        var figure = Figures.CreatePerson(model, modelGrid);
        (figure.LocalPosition, figure.LocalRotation, figure.LocalScale) = (new(-0.03f, 0.18f, 0), Quaternion.Identity, new(Size));
        foreach (ushort section in (ReadOnlySpan<ushort>)[role.create_head_section, role.create_body_section]) DUModel.applySection(section, figure, DUModel.SMNPs);
        figure.IsActive = false;
        return figure;
    }

    public void IsShowChooseIconPanel(bool isShowIconPanel)
    {
        Stop(entrance_);
        if (Sta_?.Model is { } figure)
        {
            figure.IsActive = !isShowIconPanel;
            figure.LocalRotation = Quaternion.Identity;
        }
        Panel_Icon.IsActive = isShowIconPanel;
        Panel_Model.IsActive = modelGrid.IsActive = !isShowIconPanel;
        if (!isShowIconPanel) entrance_ = Run(CheckChangeLoopAnimation());
    }

    /// <summary>The figure greets once, and then stands as it likes.</summary>
    IEnumerator<Wait> CheckChangeLoopAnimation()
    {
        if (Sta_ is not { Model: { } figure } role || figure.Get<ClipPlayer>() is not { } player) yield break;
        player.Play(role.Data.anim_show_in, 0, false);
        while (player.IsPlaying(role.Data.anim_show_in)) yield return Wait.Frame;
        player.Play(role.Data.anim_show_out, 0.2f, true);
    }
}

/// <summary>Turns the chosen figure by dragging, or a step to either side.</summary>
public sealed class UI_ShowCreatePlayer : UiComponent, IDrag
{
    const float Step = 40;

    public UI_Createplayer Createplayer = null!;

    public void OnDrag(PointerEvent e)
    {
        if (Createplayer.Sta_?.Model is { } figure) figure.LocalRotation *= Angles.ToRotation(new(0, -e.Delta.X, 0));
    }

    public void Btn_RightDragDown() => Turn(-Step);

    public void Btn_LeftDragDown() => Turn(Step);

    void Turn(float by)
    {
        if (Createplayer.Sta_?.Model is { } figure) figure.RotateTo(figure.LocalAngles + new Vector3(0, by, 0), 1);
    }
}
