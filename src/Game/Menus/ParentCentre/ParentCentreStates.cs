/*
 * Follows the state machine: a state listed in Pages shows the corner, marks its tab and fades its
 * page in, and any other state hides the corner. The fading itself is done by
 * ParentCentreUIController.
 */
using R3;

namespace Bravonauts.Menus;

/// <summary>Opens the parents' corner and its pages as the menu's state asks.</summary>
public sealed class ParentCentreStates : UIControllerBase
{
    /// <summary>
    /// The index of a page is also the index of its tab, so a page added or moved here needs the
    /// same change among the tabs. CrossPromo opens the corner and marks a tab, but fades no page
    /// in.
    /// </summary>
    private static readonly (UIState State, Action<ParentCentreUIController> Show)[] Pages =
    [
        (UIState.ParentCentre_AppOverview, static centre => centre.AppOverviewPanel_Show()),
        (UIState.ParentCentre_KippoHq, static centre => centre.KippoHqPanel_Show()),
        (UIState.ParentCentre_Starbrave, static centre => centre.StarbravePanel_Show()),
        (UIState.ParentCentre_ThuddSmash, static centre => centre.ThuddSmashPanel_Show()),
        (UIState.ParentCentre_VoltanSpaceRescue, static centre => centre.VoltanSpacePanel_Show()),
        (UIState.ParentCentre_Settings, static centre => centre.SettingsPanel_Show()),
        (UIState.ParentCentre_Help, static centre => centre.HelpPanel_Show()),
        (UIState.ParentCentre_Information, static centre => centre.InfoPanel_Show()),
        (UIState.CrossPromo, static _ => { }),
    ];

    [Required] public ParentCentreUIController? centre;

    /// <summary>A tab for each page, in their order. The last ones may be missing.</summary>
    [Required] public ParentCenterButtonActiveController? tabs;

    protected override void OnWake() => UiStateMachine!.StateChanged.Subscribe(Follow).AddTo(this);

    private static int PageOf(UIState state) => Array.FindIndex(Pages, page => page.State == state);

    private void Follow(UIState state)
    {
        int page = PageOf(state);
        // FindIndex gives -1 for a state that has no page here.
        if (page < 0)
        {
            centre!.Hide(false);
            return;
        }

        centre!.Show(false);
        // Harmless where the tab is missing: Select then enlarges none.
        tabs!.Select(page);
        Pages[page].Show(centre);
    }
}
