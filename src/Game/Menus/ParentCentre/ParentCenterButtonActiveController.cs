/*
 * Enlarges one tab and puts all others back to their normal size.
 */
using System.Numerics;

namespace Bravonauts.Menus;

/// <summary>Lets the chosen tab stand out.</summary>
public sealed class ParentCenterButtonActiveController : Component
{
    public Button?[] parentCenterButtons = [];
    public Vector3 activeScale = new(1.2f, 1.2f, 1);
    public float scaleDuration = 0.25f;

    /// <summary>
    /// Keeps OnStart from going back to the first tab when Select was called before it.
    /// </summary>
    private bool isChosen;

    public void Select(int buttonId)
    {
        isChosen = true;
        foreach (Button? tab in parentCenterButtons)
        {
            if (tab.Exists())
            {
                // A tween still running would go on scaling the tab after the reset.
                tab.Transform.KillTweens();
                tab.Transform.LocalScale = Vector3.One;
            }
        }

        // An index without a tab enlarges none.
        parentCenterButtons.ElementAtOrDefault(buttonId).OrNull()?.Transform.ScaleTo(activeScale, scaleDuration).Ease(Ease.OutSine);
    }

    protected override void OnStart()
    {
        if (!isChosen)
        {
            Select(0);
        }
    }
}
