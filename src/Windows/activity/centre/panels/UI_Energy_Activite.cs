/*
 * Shows the meals that give energy, one to a cell, in the order of their ids. Fill pairs each cell
 * with its meal and the one before, and from then on the cell works out its button, countdown and
 * status in Update.
 */
namespace Banners;

/// <summary>The day's three meals.</summary>
public sealed class UI_Energy_Activite : ActivityPanel
{
    public List<UI_Energy_Activite_Cell> Cells = [];

    static List<EnergyActivite> Meals => ps.EnergyActivite.Activites;

    protected override string Description => StringUtil.ToLocal("ui_energyActivite_introduce", Meals.FirstOrDefault()?.Energy ?? 0, Meals.Count);

    protected override void Fill()
    {
        var meals = Meals.OrderBy(meal => meal.Id).ToList();
        foreach (var (i, cell) in Cells.Index())
        {
            // The first cell gets null as its previous meal, as index -1 yields the default. Init
            // comes before the cell is activated, because Update reads the meal. Cells without a
            // meal are hidden.
            if (i < meals.Count) cell.Init(meals[i], meals.ElementAtOrDefault(i - 1));
            cell.Object.IsActive = i < meals.Count;
        }
    }
}

public sealed class UI_Energy_Activite_Cell : UiComponent
{
    public UIText Title = null!, Time = null!, Status = null!;
    public SceneObject GetButton = null!, Glow = null!;
    public Countdown Timer = null!;
    public UITextStyle StartedStyle = null!, UnstartedStyle = null!;

    EnergyActivite activite_ = null!;
    EnergyActivite? previous_;

    public void Init(EnergyActivite meal, EnergyActivite? previous)
    {
        activite_ = meal;
        previous_ = previous;
        Title.TranslateText = meal.Name;
        Time.PlainText = $"{meal.StartTime} ~ {meal.EndTime}";
        Timer.Show(() => meal.StartTimer);
    }

    /// <summary>Only the meal that is next counts down.</summary>
    protected override void Update()
    {
        // True when there is no previous meal or it is over. While the first meal is still
        // running, the second says "later"; once the first is over, the second counts down.
        bool isNext = activite_.NotStarted && previous_ is not { Over: false };
        GetButton.IsActive = Glow.IsActive = activite_.CanGet;
        Timer.Object.IsActive = isNext;
        Time.style = activite_.Started ? StartedStyle : UnstartedStyle;
        // The first match wins, so a meal that was collected says so even after it is over. A meal
        // that is open or next has an empty status.
        string status = activite_.IsAlreadyGet ? "AlreadyGot" : activite_.Over ? "ui_meal_over" : activite_.NotStarted && !isNext ? "ui_meal_later" : "";
        if (Status.text != status) Status.text = status;
    }

    public void GetActiviteReward() => this.Request<cs_rewards>(activite_.GetActiviteReward, rewards => UI_Loot.Show(rewards));
}
