using Bravonauts.Menus;

namespace BulkaValorix.UI;

/// <summary>The parents' switch for the promotion of other apps, beside its <see cref="ToggleComponent"/>.</summary>
public sealed class CrossPromoToggleController : Component
{
    private const string Preference = "CROSS_PROMO_SETTINGS_KEY";

    public static bool IsWanted(Stage stage) => stage.Get<Preferences>().GetInt(Preference, 1) == 1;

    protected override void OnStart()
    {
        ToggleComponent toggle = Get<ToggleComponent>()!;
        toggle.SetListener(() => Stage.Get<Preferences>().SetInt(Preference, toggle.GetValue()));
        toggle.UpdateValue(IsWanted(Stage) ? 1 : 0);
    }
}
