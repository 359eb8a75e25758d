/*
 * Shows and hides the view of the whole corner, and fades single pages in for ParentCentreStates.
 * Pages are only ever faded in here, none is faded out.
 */
namespace Bravonauts.Menus;

/// <summary>Fades the pages of the parents' corner in. Which of them exist at a time is up to the <see cref="UiStateMachine"/>.</summary>
public sealed class ParentCentreUIController : UIControllerBase
{
    [Required] public UIView? uiView;
    /// <summary>
    /// A panel may be absent, here and below; its Show method then does nothing.
    /// </summary>
    public CanvasGroup? starbravePanel;
    public CanvasGroup? voltanSpacePanel;
    public CanvasGroup? appOverviewPanel;
    public CanvasGroup? thuddSmashPanel;
    public CanvasGroup? kippoHqPanel;
    public CanvasGroup? settingsPanel;
    public CanvasGroup? infoPanel;
    public CanvasGroup? helpPanel;

    public void Show(bool forceInstant) => uiView!.Show(forceInstant);

    public void Hide(bool forceInstant) => uiView!.Hide(forceInstant);

    public void InfoPanel_Show() => FadeIn(infoPanel);

    public void HelpPanel_Show() => FadeIn(helpPanel);

    public void SettingsPanel_Show() => FadeIn(settingsPanel);

    public void AppOverviewPanel_Show() => FadeIn(appOverviewPanel);

    public void KippoHqPanel_Show() => FadeIn(kippoHqPanel);

    public void StarbravePanel_Show() => FadeIn(starbravePanel);

    public void ThuddSmashPanel_Show() => FadeIn(thuddSmashPanel);

    public void VoltanSpacePanel_Show() => FadeIn(voltanSpacePanel);

    private static void FadeIn(CanvasGroup? panel)
    {
        if (panel.Exists())
        {
            // Ends a fade of this panel that still runs, so that two don't work on the same alpha.
            Tweens.Kill(panel);
            // Target ties the fade to the panel, which is how Kill finds it. The panel is set to
            // block rays only when the fade is complete.
            panel.FadeTo(1, UICONST.Duration_Fade).Target(panel).OnComplete(() => panel.blocksRays = true);
        }
    }
}
