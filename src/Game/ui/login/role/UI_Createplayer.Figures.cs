namespace Banners;

/// <summary>The character models, and switching between selection and close-up.</summary>
public sealed partial class UI_Createplayer
{
    const float Size = 0.765f;

    /// <summary>The spacing of the selectable characters, and where their row begins.</summary>
    const float Step = 0.976f, RowStart = 0.744f;

    static readonly Vector3 place_ = new(-0.03f, 0.18f, 0);

    Coroutine? entrance_;

    public void OnButtonChooseRole(RoleInfo role)
    {
        Sta_ = role;
        ChoosedIcon.SetPath($"{Icons}{role.Data.player_icon}_big");
        Desc.text = role.Data.desc;
        IsShowChooseIconPanel(false);
        nameInput.input.Focus();
    }

    SceneObject? Make(g_role_info role)
    {
        if (DUModel.getModelPrefab(role.model) is not { } model) return null;
        var figure = Figures.CreatePerson(model, modelGrid);
        figure.LocalScale = new(Size);
        foreach (ushort section in (ReadOnlySpan<ushort>)[role.create_head_section, role.create_body_section])
            DUModel.applySection(section, figure, DUModel.SMNPs);
        return figure;
    }

    /// <summary>Shows all roles in a row above their buttons, or the chosen one alone beside the panel.</summary>
    public void IsShowChooseIconPanel(bool isShowIconPanel)
    {
        Stop(entrance_);
        foreach (var (i, role) in Dic_RoleInfo.Values.Index())
        {
            if (role.Model is not { } figure) continue;
            figure.IsActive = isShowIconPanel || role == Sta_;
            figure.StopTweens();
            figure.LocalRotation = Quaternion.Identity;
            figure.LocalPosition = isShowIconPanel ? place_ with { X = RowStart - i * Step } : place_;
            if (isShowIconPanel) figure.Get<ClipPlayer>()?.Play("idle", 0, true);
        }
        Panel_Icon.IsActive = isShowIconPanel;
        Panel_Model.IsActive = !isShowIconPanel;
        modelGrid.IsActive = true;
        if (!isShowIconPanel) entrance_ = Run(CheckChangeLoopAnimation());
    }

    /// <summary>Plays the greeting animation once, then the idle loop.</summary>
    IEnumerator<Wait> CheckChangeLoopAnimation()
    {
        if (Sta_ is not { Model: { } figure } role || figure.Get<ClipPlayer>() is not { } player) yield break;
        player.Play(role.Data.anim_show_in, 0, false);
        while (player.IsPlaying(role.Data.anim_show_in)) yield return Wait.Frame;
        player.Play(role.Data.anim_show_out, 0.2f, true);
    }
}

/// <summary>Rotates the chosen character by dragging, or by a step to either side.</summary>
public sealed class UI_ShowCreatePlayer : UiComponent, IDrag
{
    const float Step = 40;

    public UI_Createplayer Createplayer = null!;

    public void OnDrag(PointerEvent e)
    {
        if (Createplayer.Sta_?.Model is not { } figure) return;
        figure.StopTweens();
        figure.LocalRotation *= Angles.ToRotation(new(0, -e.Delta.X, 0));
    }

    public void Btn_RightDragDown() => Turn(-Step);

    public void Btn_LeftDragDown() => Turn(Step);

    void Turn(float by)
    {
        if (Createplayer.Sta_?.Model is { } figure) figure.RotateTo(figure.LocalAngles + new Vector3(0, by, 0), 1);
    }
}
