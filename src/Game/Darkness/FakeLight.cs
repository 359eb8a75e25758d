/*
 * Holds a light and a pair of eyes for dark places. FakeLight fades its sprite by scale or by
 * colour; the full scale and colour are those that OnStart reads from the scene, so fades have to
 * come after it. FlashlightEyes raises its event when the scene event for darkness comes, and
 * turns itself by the camera's position on each update.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Darkness;

/// <summary>A picture of light that fades in and out.</summary>
public sealed class FakeLight : Component
{
    public bool lightOnStart = true;

    private SpriteRenderer lightSprite = null!;
    private Vector3 defaultScale;
    private Color defaultColor;
    /// <summary>
    /// Turns false as soon as a fade-out begins, while the sprite can still be seen.
    /// </summary>
    private bool lightOn;

    public bool LightIsOn() => lightOn;

    /// <param name="time">In seconds.</param>
    public void FadeInScale(float time)
    {
        // Two tweens at once would both drive the scale.
        Transform.KillTweens();
        SwitchOn();
        Transform.ScaleTo(defaultScale, time).From(Vector3.Zero);
    }

    /// <inheritdoc cref="FadeInScale"/>
    public void FadeOutScale(float time)
    {
        Transform.KillTweens();
        lightOn = false;
        Transform.ScaleTo(Vector3.Zero, time).From(defaultScale).OnComplete(() =>
        {
            lightSprite.Enabled = false;
            // The scale comes back once the sprite is hidden, so that FadeInColor, which doesn't
            // touch it, shows the light at full size.
            Transform.LocalScale = defaultScale;
        });
    }

    /// <inheritdoc cref="FadeInScale"/>
    public void FadeInColor(float time)
    {
        Tweens.Kill(lightSprite);
        SwitchOn();
        // Goes on from the colour of the moment, so a fade-out broken off halfway comes back
        // without a jump.
        lightSprite.ColorTo(defaultColor, time);
    }

    /// <inheritdoc cref="FadeInScale"/>
    public void FadeOutColor(float time)
    {
        Tweens.Kill(lightSprite);
        lightOn = false;
        lightSprite.Enabled = true;
        lightSprite.ColorTo(new Color(0, 0, 0, 0), time).OnComplete(() => lightSprite.Enabled = false);
    }

    protected override void OnStart()
    {
        lightSprite = Get<SpriteRenderer>()!;
        (defaultScale, defaultColor) = (Transform.LocalScale, lightSprite.color);
        if (lightOnStart)
        {
            SwitchOn();
        }
    }

    private void SwitchOn() => lightSprite.Enabled = lightOn = true;
}

/// <summary>Somebody's eyes that glow in the dark. They always show their front.</summary>
public sealed class FlashlightEyes : Component
{
    /// <summary>When it gets dark.</summary>
    public DesignerEvent onLightOn = new();
    public DesignerEvent onLightOff = new();
    [Required] public SceneEvent? onLightenSceneEvent;
    [Required] public SceneEvent? onDarkenSceneEvent;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    [Inject]
    private readonly ISceneEventsController sceneEventsController = null!;

    protected override void OnStart() => sceneEventsController.When(onDarkenSceneEvent)
        .Subscribe(_ => onLightOn.Raise()).AddTo(this);

    protected override void OnUpdate()
    {
        Vector3 here = Transform.Position;
        Transform.Rotation = Rotations.Look(here - mainCamera.Transform.Position, here + Transform.Forward);
        // Keeps only the turn about the local Y axis: angles of (10, 40, 5) become (0, 40, 0), so
        // the eyes don't tilt against their parent.
        Transform.LocalEulerAngles = new Vector3(0, Transform.LocalEulerAngles.Y, 0);
    }
}
