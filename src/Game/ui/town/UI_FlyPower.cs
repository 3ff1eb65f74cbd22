/*
 * Animates a change of the power value and then destroys its object. OnOpen clears what an earlier
 * opening left, builds the images of the difference and one wheel per digit, and hands over to
 * ShowTween. That puts all steps on one sequence, which rolls the wheels, calls MoveLeft to make
 * room, reveals the difference and fades out. The wheel and image lists are shared by these steps
 * and emptied by ResertState.
 */
namespace Banners;

/// <summary>Power change animation: flies in, rolls to the new value, shows the difference and disappears.</summary>
public sealed class UI_FlyPower : UiComponent
{
    public LineLayout m_Power_Layout = null!;
    public UI_FlyPower_Num template_power = null!;
    public Image m_changIcon = null!, template_change = null!;
    public SceneObject grid_power = null!, grid_change = null!;
    public OpacityGroup canvasGroup = null!;
    public SpriteSet DB_Up = null!, DB_Down = null!;

    public float FlyIn_NeedTime = 0.2f, FlyIn_WaitForChangePower = 0.46f, PowerChange_OneNumTime = 0.6f,
        PowerChange_BetweenScale, PowerChange_WaitForMoveLeft = 0.2f;
    public float MoveLeft_Time = 0.05f, MoveLeft_WaitForScale, MoveLeft_Scale = 0.8f, MoveLeft_ChangeSmall = 0.1f,
        MoveLeft_ChangeBig = 0.1f, MoveLeft_WaitForChangePower = 0.1f;
    public float ChangePower_Scale = 2.5f, ChangePower_WaitForFlyOut = 0.6f, FlyOut_Scale = 1.5f, FlyOut_NeedTime = 0.2f;

    /// <summary>The digit wheels, least significant first.</summary>
    readonly List<UI_FlyPower_Num> list_Power = [];
    readonly List<SceneObject> list_change = [];
    Sequence? sequence;

    void OnOpen(UI_FlyPower_Data data)
    {
        ResertState();
        // With equal values it returns before older instances are destroyed, so one that is still
        // running plays on.
        if (data.CurPower == data.HisPower)
        {
            Object.IsActive = false;
            return;
        }
        // All lie on the same spot, so the newest replaces those that still show.
        foreach (var older in Object.Parent!.GetAllInChildren<UI_FlyPower>(hidden: true))
            if (older != this) older.Object.Destroy();
        Object.LocalScale = new(3);
        grid_change.LocalScale = new(ChangePower_Scale);
        bool isRising = data.CurPower > data.HisPower;
        var digits = isRising ? DB_Up : DB_Down;
        m_changIcon.Sprite = digits.Find("icon");
        foreach (char digit in Digits(data.CurPower - data.HisPower))
        {
            var image = template_change.Copy(grid_change, isActive: true);
            image.Sprite = digits.Find(digit.ToString());
            list_change.Add(image.Object);
        }
        MakeWheels(Digits(data.HisPower), Digits(data.CurPower), isRising);
        ShowTween();
        Object.Get<Animator>()?.Play("UI_FlyPower");
    }

    /// <summary>
    /// Drops the sign, which the icon and sprite set show instead. As an int, Math.Abs would throw
    /// on int.MinValue; as a long it does not.
    /// </summary>
    static string Digits(int number) => Math.Abs((long)number).ToString();

    void MakeWheels(string old, string now, bool isRising)
    {
        // Walks from the last digit to the first, and MoveFirst puts each new wheel in front of
        // the others. From 99 to 105 the wheels get 9 to 5, 9 to 0 and blank to 1; from 105 to 99
        // the third goes from 1 to blank.
        for (int i = 0; i < Math.Max(old.Length, now.Length); i++)
        {
            var wheel = template_power.Copy(grid_power, isActive: true);
            wheel.Object.MoveFirst();
            if (i < old.Length) wheel.InitHis(old[^(i + 1)] - '0');
            wheel.InitCur(i < now.Length ? now[^(i + 1)] - '0' : UI_FlyPower_Num.Blank, isRising);
            list_Power.Add(wheel);
        }
    }

    /// <summary>
    /// With the default times the whole sequence takes about 2.6 seconds.
    /// </summary>
    void ShowTween()
    {
        var show = sequence = World.Tweens.Sequence(Object);
        show.Append(Object.ScaleTo(1, FlyIn_NeedTime)).Wait(FlyIn_WaitForChangePower);
        foreach (var wheel in list_Power)
        {
            if (wheel.hisPower == wheel.curPower) continue;
            // The scale staggers the wheels: at 0 they all start together, at 0.5 each would start
            // 0.3 seconds after the one before.
            show.Call(() => wheel.Change(PowerChange_OneNumTime)).Wait(PowerChange_OneNumTime * PowerChange_BetweenScale);
        }
        // Waits out the rest of the last wheel's roll, then the pause: 0.6 * (1 - 0) + 0.2 = 0.8
        // seconds by default.
        show.Wait(PowerChange_OneNumTime * (1 - PowerChange_BetweenScale) + PowerChange_WaitForMoveLeft).Call(MoveLeft);
        // MoveLeft starts a tween of its own, so the sequence has to wait for its duration
        // explicitly.
        show.Wait(MoveLeft_Time + MoveLeft_WaitForScale);
        show.Append(grid_power.ScaleTo(new Vector3(MoveLeft_Scale, 1, 1), MoveLeft_ChangeSmall))
            .Append(grid_power.ScaleTo(Vector3.One, MoveLeft_ChangeBig)).Wait(MoveLeft_WaitForChangePower);
        show.Call(() =>
        {
            // The difference has been active but transparent since MoveLeft; now it appears
            // enlarged and shrinks to normal size.
            grid_change.Get<OpacityGroup>()?.Alpha = 1;
            grid_change.ScaleTo(1, 0.1).RealTime();
        });
        show.Wait(ChangePower_WaitForFlyOut).Append(canvasGroup.FadeTo(0, FlyOut_NeedTime)).Join(Object.ScaleTo(FlyOut_Scale, FlyOut_NeedTime));
        show.RealTime().OnDone(Object.Destroy);
    }

    /// <summary>Makes room for the difference.</summary>
    void MoveLeft()
    {
        var wheels = grid_power.Rect!;
        // The layout is off while the wheels are moved by hand; ResertState turns it on again.
        m_Power_Layout.IsEnabled = false;
        grid_change.IsActive = true;
        grid_power.MoveLocalTo(new((grid_power.LocalPosition.X - wheels.Width) * 0.5f, grid_power.LocalPosition.Y, 0), MoveLeft_Time).RealTime();
    }

    void ResertState()
    {
        sequence?.Stop();
        sequence = null;
        m_Power_Layout.IsEnabled = true;
        grid_change.IsActive = false;
        grid_change.Get<OpacityGroup>()?.Alpha = 0;
        foreach (var wheel in list_Power) wheel.Object.Destroy();
        foreach (var digit in list_change) digit.Destroy();
        list_Power.Clear();
        list_change.Clear();
    }

    /// <summary>
    /// Stops the steps still to come, which would otherwise act on destroyed wheels.
    /// </summary>
    protected override void Destroyed() => sequence?.Stop();
}
