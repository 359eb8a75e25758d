/*
 * Runs the counter as coroutines over one row, one number and one trail. The master controller
 * sets Capacity and calls ResetCounter, then shows, hides or reports a found gem;
 * HandleStoneCollected opens the row and plays ShowCollected. Two shared fields keep the
 * coroutines apart: canHide holds back hiding until the gem's place is lit, and motions numbers
 * the slides and hidings, so that an older one stops when a newer begins. The canvas is switched
 * on before showing, and off by the callback at the end of the slide.
 */
using System.Collections;
using quillory.prototyping;
using NumberReader = Bulka.NumberReader;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// Counts the wish gems on the screen. For each new one its number pops up and is read aloud, flies to its place in the row and lights it up.
/// After the last one the hero celebrates.
/// </summary>
internal sealed class StoneCollectUIController : Component
{
    private const float PanelSpeed = 100;
    private const float SecondsToPopUp = 0.67f;
    private const float SecondsToShrink = 0.5f;
    private const float SecondsToFly = 0.4f;
    private const float SecondsToStay = 2.5f;
    private const float Dimmed = 0.3f;

    /// <summary>
    /// The row rests 51 below the top edge and reaches 37 to either side of its middle, so 100 up
    /// leaves its lower rim 12 above the screen.
    /// </summary>
    private static readonly Vector2 Hidden = new(0, 100);

    /// <summary>All that is seen of it.</summary>
    [Required] public SceneObject? canvas;
    [Required] public UIRect? counterPanelRect;

    /// <summary>A template.</summary>
    [Required] public StoneCounterUIElement? slot;
    [Required] public UIRect? numberRect;
    [Required] public Label? numberOutline;
    [Required] public Label? numberFill;

    /// <summary>All around the number.</summary>
    [Required] public ParticleSystem? particlesStatic;

    /// <summary>Flies to the gem's place.</summary>
    [Required] public ParticleSystem? particlesOverDistance;
    [Required] public Image? fadeImage;
    [Required] public AudioSource? aSource;
    [Required] public ActivityController? energyBricksCelebrationActivityController;
    [Required] public Voltan? voltan;

    private StoneCounterUIElement[] stoneCounterUIElements = [];
    private NumberReader? numberReader;
    private bool canHide = true;
    /// <summary>
    /// Emptying is put off to the next showing, so the full row stays lit after the last gem until
    /// then.
    /// </summary>
    private bool shouldReset = true;
    private int motions;

    /// <summary>Places in the row.</summary>
    public int Capacity { get; set; }

    /// <summary>The next time it is shown all places are empty.</summary>
    public void ResetCounter() => shouldReset = true;

    public void SetUIActive(bool isActive) => canvas!.SetActive(isActive);

    public void ShowCounter()
    {
        if (shouldReset)
        {
            shouldReset = false;
            InitializeCounterPanel();
            Array.ForEach(stoneCounterUIElements, static slot => slot.TurnOff());
        }

        StartRoutine(Slide(Vector2.Zero, null));
    }

    /// <summary>As soon as the show is over, and unless it is wanted again before.</summary>
    public void HideCounter(Action callback)
    {
        // With the canvas off nothing happens, and the callback isn't called either.
        if (canvas!.ActiveSelf)
        {
            StartRoutine(Hide(callback));
        }
    }

    public void HandleStoneCollected(ColorCombo colorCombo, int number)
    {
        SetUIActive(true);
        // Comes before ShowCollected, because the first showing makes the places which that looks
        // up.
        ShowCounter();
        StartRoutine(ShowCollected(colorCombo, number));
    }

    protected override void OnStart()
    {
        numberReader = new NumberReader(aSource!);
        numberRect!.SceneObject.SetActive(false);
        fadeImage!.Enabled = false;
        counterPanelRect!.AnchoredPosition = Hidden;
        SetUIActive(false);
    }

    private void InitializeCounterPanel()
    {
        // Made once and kept, so Capacity has to be set before the first showing; a later change
        // adds no places.
        if (stoneCounterUIElements.Length == 0)
        {
            stoneCounterUIElements = [.. Enumerable.Range(0, Capacity).Select(_ => slot!.Spawn(counterPanelRect!.Transform))];
        }
    }

    private IEnumerator Slide(Vector2 target, Action? callback)
    {
        int motion = ++motions;
        Vector2 start = counterPanelRect!.AnchoredPosition;
        // From hidden to shown it takes 100 / 100 = 1 second; turned round at 50, half a second.
        // If the row is already there it is 0, and the loop is skipped.
        float duration = Vector2.Distance(start, target) / PanelSpeed;
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            counterPanelRect.AnchoredPosition = Vector2.Lerp(start, target, quillory.Easing.Quadratic.InOut(elapsed / duration));
            yield return null;
            // A newer motion has begun. Leaving here also drops the callback, which would
            // otherwise switch off a row that is wanted again.
            if (motion != motions)
            {
                yield break;
            }
        }

        counterPanelRect.AnchoredPosition = target;
        callback?.Invoke();
    }

    private IEnumerator Hide(Action callback)
    {
        // Claims the motion at once, which stops a running slide; a showing that comes during the
        // wait cancels this hiding.
        int motion = ++motions;
        while (!canHide && motion == motions)
        {
            yield return null;
        }

        if (motion == motions)
        {
            StartRoutine(Slide(Hidden, callback));
        }
    }

    private IEnumerator ShowCollected(ColorCombo colors, int number)
    {
        canHide = false;
        ShowNumber(colors, number);
        yield return StartRoutine(Steps(SecondsToPopUp, share =>
        {
            numberRect!.Transform.LocalScale = new Vector3(0.3f + 0.7f * quillory.Easing.Back.Out(share));
            fadeImage!.color = Color.Black.WithAlpha(Dimmed * share);
        }));
        yield return Wait.Seconds(1);
        yield return StartRoutine(Steps(SecondsToShrink,
            share => numberRect!.Transform.LocalScale = new Vector3(1 - 0.7f * quillory.Easing.Back.In(share))));

        particlesStatic!.Stop();
        numberRect!.SceneObject.SetActive(false);
        // Gem 3 gets index 2. A number above the row's length falls on the last place; there must
        // be at least one place, and the number must be 1 or more.
        StoneCounterUIElement place = stoneCounterUIElements[Math.Min(number, stoneCounterUIElements.Length) - 1];
        Vector3 from = numberRect.Transform.Position;
        Transform trail = particlesOverDistance!.Transform;
        trail.Position = from;
        // Points from the gem's place back to the trail, in the parent's measure. Over 400 units
        // the stars go back at 400 / 0.4 = 1000 a second, on average as fast as the trail goes
        // forward.
        LeaveBehind(trail.LocalPosition - trail.Parent!.ToLocalPoint(place.Transform.Position));
        Transform.Fire("stone_transistion_ui");
        yield return StartRoutine(Steps(SecondsToFly, share =>
        {
            // Read anew in each frame, since the row may still be sliding. X is eased and Y is
            // not, which bends the path.
            Vector3 to = place.Transform.Position;
            trail.Position = new Vector3(float.Lerp(from.X, to.X, quillory.Easing.Quadratic.InOut(share)), float.Lerp(from.Y, to.Y, share), from.Z);
            fadeImage!.color = Color.Black.WithAlpha(Dimmed * (1 - share));
        }));

        fadeImage!.Enabled = false;
        particlesOverDistance.Stop();
        place.TurnOn(colors);
        Transform.Fire("wishgem_ontap");
        Cheer(isLast: number >= Capacity);
        canHide = true;
        // Taken after the show, so a slide or hiding that starts in the next 2.5 seconds, even one
        // that was waiting for canHide, makes the hiding below needless.
        int motion = motions;
        yield return Wait.Seconds(SecondsToStay);
        if (motion == motions)
        {
            HideCounter(() => SetUIActive(false));
        }
    }

    private void ShowNumber(ColorCombo colors, int number)
    {
        (numberFill!.text, numberOutline!.text) = ($"{number}", $"{number}");
        numberFill.color = Color.Lerp(colors.First, Color.White, 0.33f);
        numberOutline.color = Color.Lerp(colors.Second, Color.White, 0.9f);
        numberRect!.SceneObject.SetActive(true);
        particlesStatic!.startColors = particlesOverDistance!.startColors = new Gradient(colors.First, colors.Second);
        particlesStatic.Play();
        fadeImage!.Enabled = true;
        numberReader?.Read(number);
    }

    /// <summary>What comes out of it stays where it is, though it flies on.</summary>
    private void LeaveBehind(Vector3 wayBack)
    {
        ParticleSystem trail = particlesOverDistance!;
        (trail.towards, trail.spread, trail.speed) = (wayBack, (0, 4), wayBack.Length() / SecondsToFly);
        trail.Play();
    }

    private void Cheer(bool isLast)
    {
        Voltan hero = voltan!;
        if (!isLast)
        {
            StartRoutine(Utils.DoAfter(0.5f, () =>
            {
                hero.ResetIdleTimeOut();
                hero.Animator.SetTrigger(hero.IsInFlightMode ? "HappyInSpace" : "Jump");
                hero.SayAfter(0.2f, "voltan_yay");
            }));
        }
        else
        {
            hero.ChangeCurrentActivity(energyBricksCelebrationActivityController);
        }
    }

    /// <summary>From 0 to 1, a step for each frame.</summary>
    private static IEnumerator Steps(float seconds, Action<float> step)
    {
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
        {
            step(elapsed / seconds);
            yield return null;
        }

        // The loop ends before its share reaches 1, so the end state is set here; with 0 seconds
        // this is the sole step.
        step(1);
    }
}
