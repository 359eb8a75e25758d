/*
 * Makes three passes over the same screens and gathers them in one Looks: all pages in the window
 * as the caller gives it, then only the settings in a narrow window, then the settings in another
 * shape and in Arabic. Each pass opens the menu anew, goes from page to page and ends at the gate,
 * with a wait before each look.
 */
using Bravonauts;
using Bravonauts.App;
using Bravonauts.Menus;
using UiViews;

namespace Rehearsals;

/// <summary>
/// Notes where everything lies in the menu and behind the gate for grown-ups, in windows of several shapes and for those who read from the
/// right. Of each page only what the one before didn't show in the same place.
/// </summary>
internal static class ScreensReader
{
    private const float SecondsToOpen = 0.8f;
    private const string FromTheRight = "Arabic";

    /// <summary>
    /// Found by the beginning of their names, so a new page of that kind is read without a change
    /// here.
    /// </summary>
    private static readonly UIState[] Pages = [.. Enum.GetValues<UIState>().Where(static state => $"{state}".StartsWith("ParentCentre_", StringComparison.Ordinal))];
    private static readonly UIState[] OnePage = [UIState.ParentCentre_Settings];

    public static Looks Read(Stage stage)
    {
        Looks looks = new();
        ReadAll(stage, looks, "wide", Pages);
        stage.Get<Screen>().SetShape(600, 1080);
        ReadAll(stage, looks, "narrow", OnePage);
        stage.Get<Screen>().SetShape(1440, 1080);
        // Shape and language are chosen before ReadAll opens the menu, and stay so on the stage
        // afterwards.
        stage.Get<Languages>().Choose(FromTheRight);
        ReadAll(stage, looks, FromTheRight, OnePage);
        return looks;
    }

    private static void ReadAll(Stage stage, Looks looks, string shape, IEnumerable<UIState> pages)
    {
        stage.Scenes.Open(SceneName.MainMenu);
        stage.Run(SecondsToOpen);
        // Lasts for one pass, so each shape is told in full once.
        HashSet<(string, string)> known = [];
        Note("Menu");
        stage.Scenes.Active.FindAll<BuiltBehindGate>()[0].Enter();
        foreach (UIState page in pages)
        {
            stage.Scenes.Active.FindAll<UiStateMachine>()[0].SetState(page);
            stage.Run(SecondsToOpen);
            Note($"{page}");
        }

        // The callback does nothing, as the gate is only looked at.
        stage.Scenes.Active.Container.Require<IAgeGateService>().ShowGate(static _ => { });
        stage.Run(SecondsToOpen);
        Note("Gate");

        void Note(string page)
        {
            foreach (Graphic drawn in SceneCast.All(stage).Where(static thing => thing.ActiveInHierarchy).SelectMany(static thing => thing.GetAll<Graphic>())
                .Where(static graphic => graphic is { Enabled: true, Depth: >= 0 }))
            {
                Rect place = ScreenPlaces.Of(drawn.SceneObject);
                var lies = LookValue.Of(place.Center.X, place.Center.Y, place.Width, place.Height);
                string name = LooksReader.NameOf(drawn.SceneObject.Name);
                // A thing of the same name is noted again if it lies elsewhere or has another
                // size, but not if only its color is different.
                if (known.Add((name, lies.ToString())))
                {
                    looks.Note($"{page} {shape}, {name}", "lies", lies);
                    looks.Note($"{page} {shape}, {name}", "color", LookValue.Of(drawn.color));
                }
            }
        }
    }
}
