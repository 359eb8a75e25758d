using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Funfair;

/// <summary>
/// Each time that something is done, a star whirls in and flies to the next free place, while lights run round the panel. When all places
/// are taken, the stars come out, grow and whirl away, and the panel is empty again.
/// </summary>
internal sealed class TargetPracticeStarUI : Component
{
    private const int Flashes = 25;

    /// <summary>Adds a star.</summary>
    [Required] public SceneEvent? sceneEventTrigger;

    /// <summary>Happens as soon as the last star is there.</summary>
    [Required] public SceneEvent? allStarsCollectedSceneEvent;
    [Required] public SceneEvent? allStarCelebration;

    /// <summary>Lasts until a star is in its place, and all that follows from it is over.</summary>
    [Required] public SceneEvent? collectingStars;

    /// <summary>In the world, before the panel.</summary>
    [Required] public ParticleSystem? sparkleEffect;

    /// <summary>The big one that flies. It lies on the panel, as all others do.</summary>
    [Required] public Image? newStar;
    [Required] public UIRect? starContainer;
    [Required] public List<Image> emptyStarSlots = [];

    /// <summary>At most three.</summary>
    [Required] public List<Image> allStarsDisplaySlots = [];
    [Required] public List<Image> lights = [];
    public Color lightOn = Color.White;
    public Color lightOff = Color.Black;

    // In seconds.
    public float containerMoveSpeed = 0.75f;
    public float starGrowthSpeed = 0.75f;
    public float bigStarDelay = 1;
    public float starMoveSpeed = 0.75f;
    public float starWiggleDuration = 0.75f;

    /// <summary>In degrees.</summary>
    public float starWiggleIntensity = 33;
    public Ease starGrowthEase = Ease.OutBack;
    public Ease starMoveEasing = Ease.InOutQuad;
    [Required] public Sprite? glowingStarSprite;
    [Required] public Sprite? emptyStarSprite;
    public string[] spawnStarAudioTriggers = ["sfx_Zbv_final_star_spawn_01", "sfx_Zbv_final_star_spawn_02", "sfx_Zbv_final_star_spawn_03"];

    private readonly List<Image> evenLights = [];
    private readonly List<Image> oddLights = [];
    private Vector2 newStarStartPosition;
    private Vector2 newStarStartSize;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    /// <summary>How many there are.</summary>
    internal int StarIndex { get; private set; }

    private UIRect Star => newStar!.Box;

    protected override void OnStart()
    {
        (newStarStartPosition, newStarStartSize) = (Star.AnchoredPosition, Star.SizeDelta);
        Vector2 containerOnScreen = starContainer!.AnchoredPosition;
        starContainer.AnchoredPosition += new Vector2(0, starContainer.Size.Y);
        starContainer.MoveAnchoredTo(containerOnScreen, containerMoveSpeed);
        for (int i = 0; i < lights.Count; i++)
        {
            (i % 2 == 0 ? evenLights : oddLights).Add(lights[i]);
        }

        emptyStarSlots.ForEach(slot => slot.sprite = emptyStarSprite);

        // A further one while all places are taken has nowhere to go.
        sceneEventsController.When(sceneEventTrigger).Where(_ => StarIndex < emptyStarSlots.Count).Subscribe(_ =>
        {
            sceneEventsController.StartEvent(collectingStars!);
            StartRoutine(AddStar());
        }).AddTo(this);
    }

    private IEnumerator AddStar()
    {
        Image slot = emptyStarSlots[StarIndex++];
        bool isLast = StarIndex == emptyStarSlots.Count;
        After.Seconds(starGrowthSpeed / 2).Subscribe(_ => Sound("sfx_Zbv_star_spawn")).AddTo(this);
        newStar!.SceneObject.SetActive(true);
        (Star.AnchoredPosition, Star.SizeDelta) = (newStarStartPosition, Vector2.Zero);
        if (isLast)
        {
            sceneEventsController.OneShot(allStarsCollectedSceneEvent!);
            Sound("confetti_celebration");
        }

        Star.Transform.RotateLocalTo(new Vector3(0, 0, 720), starGrowthSpeed, RotateMode.Beyond360).Ease(Ease.OutElastic)
            .OnComplete(() => Star.Transform.LocalRotation = Quaternion.Identity);
        yield return Grow(Star, newStarStartSize, starGrowthSpeed).Ease(starGrowthEase);
        Sound("sfx_Zbv_star_sparkle");
        if (isLast)
        {
            Sound("sfx_crowd_wild_cheers");
        }

        sparkleEffect!.Play();
        yield return Wait.Seconds(bigStarDelay);
        StartRoutine(LightSequence(starMoveSpeed, 1));
        yield return FlyTo(slot);
        slot.sprite = glowingStarSprite;
        newStar.SceneObject.SetActive(false);
        Sound("sfx_Zbv_star_collect_panel");
        yield return Shake(slot);
        slot.Transform.LocalRotation = Quaternion.Identity;
        if (isLast)
        {
            yield return CollectedAllStars();
        }

        sceneEventsController.EndEvent(collectingStars!);
    }

    private IEnumerator CollectedAllStars()
    {
        StarIndex = 0;
        Sound("sfx_Zbv_flashing_lights");
        StartRoutine(FlashAlternateLights((starMoveSpeed + starWiggleDuration) * emptyStarSlots.Count, Flashes));
        sceneEventsController.OneShot(allStarCelebration!);
        (Image Slot, Image Display)[] pairs = [.. emptyStarSlots.Zip(allStarsDisplaySlots.Take(spawnStarAudioTriggers.Length))];
        foreach ((Image slot, _) in pairs)
        {
            Shake(slot).OnComplete(() => (slot.sprite, slot.Transform.LocalRotation) = (emptyStarSprite, Quaternion.Identity));
        }

        yield return Wait.Seconds(starWiggleDuration);
        newStar!.SceneObject.SetActive(true);
        for (int i = 0; i < pairs.Length; i++)
        {
            (Image slot, Image display) = pairs[i];
            (Star.AnchoredPosition, Star.SizeDelta) = (slot.Box.AnchoredPosition, slot.Box.SizeDelta);
            yield return FlyTo(display);
            audioService.TriggerCustomEvent(spawnStarAudioTriggers[i], display.Transform);
            sparkleEffect!.Play();
            display.sprite = glowingStarSprite;
            display.SceneObject.SetActive(true);
        }

        newStar.SceneObject.SetActive(false);
        yield return Wait.Seconds(1);
        Sound("sfx_Zbv_final_all_stars_vanish");
        Routine[] vanishing = [.. pairs.Select(pair => StartRoutine(Vanish(pair.Display)))];
        foreach (Routine star in vanishing)
        {
            yield return star;
        }
    }

    private static IEnumerator Vanish(Image star)
    {
        const float half = 0.5f;
        Vector2 size = star.Box.SizeDelta;
        star.Transform.RotateLocalTo(new Vector3(0, 0, -45), half).Ease(Ease.Linear);
        yield return Grow(star.Box, size * 1.1f, half);
        star.Transform.RotateLocalTo(new Vector3(0, 0, 315), half, RotateMode.Beyond360).Ease(Ease.Linear);
        yield return Grow(star.Box, Vector2.Zero, half);
        star.SceneObject.SetActive(false);
        (star.Box.SizeDelta, star.Transform.LocalRotation) = (size, Quaternion.Identity);
    }

    private static Tween<Vector2> Grow(UIRect box, Vector2 size, float seconds) =>
        box.Tween(static it => it.SizeDelta, static (it, value) => it.SizeDelta = value, size, seconds);

    private Tween FlyTo(Image goal)
    {
        Star.MoveAnchoredTo(goal.Box.AnchoredPosition, starMoveSpeed).Ease(starMoveEasing);
        return Grow(Star, goal.Box.SizeDelta, starMoveSpeed).Ease(starMoveEasing);
    }

    private Tween Shake(Image slot) => slot.Transform.ShakeRotation(new Vector3(0, 0, starWiggleIntensity), starWiggleDuration);

    private void Sound(string audioEvent) => audioService.TriggerCustomEvent(audioEvent, Transform);

    private void ToggleLight(Image light, bool forceLightOn = false) => light.color = forceLightOn || light.color != lightOn ? lightOn : lightOff;

    /// <summary>One light runs to the end of the row and back.</summary>
    private IEnumerator LightSequence(float duration, int cycles)
    {
        lights.ForEach(light => ToggleLight(light));
        float pause = duration / cycles / lights.Count / 2;
        for (int cycle = 0; cycle < cycles; cycle++)
        {
            for (int step = 0; step < 2 * lights.Count - 1; step++)
            {
                Image light = lights[step < lights.Count ? step : 2 * lights.Count - 1 - step];
                ToggleLight(light, forceLightOn: true);
                yield return Wait.Seconds(pause);
                ToggleLight(light);
            }
        }

        lights.ForEach(light => ToggleLight(light, forceLightOn: true));
    }

    private IEnumerator FlashAlternateLights(float duration, int flashes)
    {
        evenLights.ForEach(light => ToggleLight(light));
        for (int i = 0; i < flashes; i++)
        {
            yield return Wait.Seconds(duration / flashes);
            lights.ForEach(light => ToggleLight(light));
        }

        lights.ForEach(light => ToggleLight(light, forceLightOn: true));
    }
}
