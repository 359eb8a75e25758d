/*
 * Runs two timed effects on a menu button: a cycle of fading icons and a repeated shake. OnEnable
 * schedules the cycle; OnStart schedules the shake, unless the shared CrossPromoClicked is already
 * true. A tap only sets that value, and the subscription to it calls Rest, which cancels scheduled
 * calls and straightens the button. OnDisable calls Rest too.
 */
using System.Numerics;
using Bravonauts.App;
using Bravonauts.Menus;
using R3;

namespace BulkaValorix.UI;

/// <summary>
/// The main menu's button to the maker's other apps. It shows their icons in turn, and shakes until somebody has tapped it in this run.
/// </summary>
public sealed class CrossPromoButton : Component
{
    private const float SecondsToFade = 0.5f;
    private const float SecondsOfIcon = 5;
    private const float FirstJiggle = 2;
    private const float SecondsBetweenJiggles = 10;

    /// <summary>Shown only while the parents want promotion.</summary>
    [Required] public SceneObject? parentObject;
    public UIPlaySound? newBadgeSfx;
    [Required] public Button? button;
    public List<CanvasGroup> alternativeIcons = [];
    public bool doJiggleRotation;

    /// <summary>Degrees.</summary>
    public Vector3 rotationPunch = new(0, 0, 15);

    [Inject]
    private readonly IQuilloryCrossPromoService crossPromoService = null!;

    private int iconIdx;

    protected override void OnEnable()
    {
        if (alternativeIcons.Count == 0)
        {
            return;
        }

        // Starts on the last icon, so the first CycleIcon wraps to 0: with three icons the order
        // is 2, 0, 1, 2.
        iconIdx = alternativeIcons.Count - 1;
        HideIcons();
        alternativeIcons[iconIdx].alpha = 1;
        CallRepeatedly(nameof(CycleIcon), SecondsOfIcon, SecondsOfIcon, CycleIcon);
    }

    protected override void OnStart()
    {
        parentObject!.SetActive(CrossPromoToggleController.IsWanted(Stage));
        button!.Clicked.Subscribe(_ => crossPromoService.CrossPromoClicked.Value = true).AddTo(this);
        // CrossPromoClicked hands its present value to a new subscriber. Skip(1) passes over it,
        // since Rest would otherwise cancel calls already scheduled.
        crossPromoService.CrossPromoClicked.Skip(1).Subscribe(_ => Rest()).AddTo(this);
        if (doJiggleRotation && !crossPromoService.CrossPromoClicked.Value)
        {
            CallRepeatedly(nameof(JiggleRotation), FirstJiggle, SecondsBetweenJiggles, JiggleRotation);
        }

        HideIcons();
        FadeCurrentIcon(1);
    }

    protected override void OnDisable() => Rest();

    private void HideIcons()
    {
        foreach (CanvasGroup icon in alternativeIcons)
        {
            // A fade still running would overwrite the 0 set next.
            Tweens.Kill(icon);
            icon.alpha = 0;
        }
    }

    private void CycleIcon()
    {
        FadeCurrentIcon(0);
        iconIdx = (iconIdx + 1) % alternativeIcons.Count;
        FadeCurrentIcon(1);
    }

    private void FadeCurrentIcon(float alpha)
    {
        // OnStart calls this without looking at the list, and an index into an empty one would
        // throw.
        if (alternativeIcons.Count > 0)
        {
            alternativeIcons[iconIdx].FadeTo(alpha, SecondsToFade);
        }
    }

    private void JiggleRotation()
    {
        button!.Transform.PunchRotation(rotationPunch, 1, vibrato: 6);
        newBadgeSfx?.PlaySound();
    }

    private void Rest()
    {
        CancelAllCalls();
        button!.Transform.KillTweens();
        // A shake stopped halfway would leave the button tilted.
        button.Transform.LocalRotation = Quaternion.Identity;
    }
}
