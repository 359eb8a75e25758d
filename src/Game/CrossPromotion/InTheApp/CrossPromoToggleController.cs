using Bravonauts.Menus;

namespace BulkaValorix.UI;

/// <summary>The parents' switch for the promotion of other apps, beside its <see cref="ToggleComponent"/>.</summary>
public sealed class CrossPromoToggleController : Component
{
    private static readonly ParentChoice Choice = new("CROSS_PROMO_SETTINGS_KEY");

    public static bool IsWanted(Stage stage) => Choice.IsOn(stage);

    protected override void OnStart()
    {
        ToggleComponent toggle = Get<ToggleComponent>()!;
        toggle.SetListener(() => Choice.Store(Stage, toggle.GetValue() == 1));
        toggle.UpdateValue(IsWanted(Stage) ? 1 : 0);
    }
}
