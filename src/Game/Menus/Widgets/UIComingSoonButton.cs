/*
 * Fades the announcement lines in and out by turns on a repeating timer, or switches its whole
 * object off if there is nothing to announce.
 */
using R3;

namespace Bravonauts.Menus;

/// <summary>Tells now and then that something new is on its way.</summary>
public sealed class UIComingSoonButton : Component
{
    public bool thereIsAnAnnouncement;
    public CanvasGroup? announcementLines;

    /// <summary>Seconds.</summary>
    public float interval = 3;

    private Tween? fade;
    private bool isShowing;

    protected override void OnStart()
    {
        if (!thereIsAnAnnouncement)
        {
            SceneObject.SetActive(false);
            return;
        }

        // Matches isShowing, which begins as false, so the first tick shows the lines. At an
        // interval of 3 a full round takes 6 seconds.
        ShowHideCanvasGroup.Hide(true, announcementLines, ref fade);
        Every.Seconds(interval).Subscribe(_ => Switch()).AddTo(this);
    }

    private void Switch()
    {
        isShowing = !isShowing;
        if (isShowing)
        {
            ShowHideCanvasGroup.Show(false, announcementLines, ref fade);
        }
        else
        {
            ShowHideCanvasGroup.Hide(false, announcementLines, ref fade);
        }
    }
}
