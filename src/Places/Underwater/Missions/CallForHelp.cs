using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// A bubble that floats into the picture from where somebody needs help. What is in it tells what it is about, and whoever pops it is led
/// there.
/// </summary>
internal sealed class CallForHelp : Component
{
    private const float SecondsToCome = 1.4f;
    private const float SecondsToStay = 7;

    // From the middle of the picture: where it comes from, and where it stays.
    private const float Outside = 0.62f;
    private const float Inside = 0.36f;

    /// <summary>Before all who swim.</summary>
    private const float Depth = -1.5f;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private Vector2 way;
    private float age;
    private bool isPopped;

    /// <param name="content">Of about the size of a figure.</param>
    public static CallForHelp AddTo(Scene scene, string name, Model content, float turn, float size)
    {
        SceneObject bubble = scene.Create(name);
        content.Make(bubble.Transform, new Vector3(0, -0.3f, 0), turn, size);
        new SceneObject("Skin", bubble.Transform, new Vector3(0, 0, -0.7f))
            .Add<SpriteRenderer>(static it => (it.sprite, it.size) = (new Sprite(EffectPictures.Bubble.MainTexture!), new Vector2(2)));
        bubble.AddTouchBox(new Vector3(0, 0, -0.8f), new Vector3(1.9f, 1.9f, 0.1f));
        return bubble.Add<CallForHelp>();
    }

    /// <summary>Whoever needs help is in the picture? Then nobody has to look for him.</summary>
    public void Float(Vector3 from)
    {
        Vector2 place = mainCamera.WorldToViewport(from).XY() - new Vector2(0.5f);
        float distance = MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y));
        if (distance > 0.5f && !SceneObject.ActiveSelf)
        {
            (way, age, isPopped) = (place / distance, 0, false);
            Transform.LocalScale = Vector3.One;
            Drift();
            SceneObject.SetActive(true);
            audioService.PlaySoundGroup("sfx_bubbles", Transform, follow: true);
        }
    }

    public void Pop()
    {
        if (!SceneObject.ActiveSelf || isPopped)
        {
            return;
        }

        isPopped = true;
        Particles.Bubbles.Spawn(Transform.Position, Quaternion.Identity);
        audioService.PlaySoundGroup("sfx_pop", Transform.Position);
        Transform.ShrinkAway().OnComplete(() => SceneObject.SetActive(false));
    }

    protected override void OnStart()
    {
        SceneObject.SetActive(false);
        Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Pop()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        age += Time.Delta;
        Drift();
        if (age > SecondsToStay)
        {
            Pop();
        }
    }

    private void Drift()
    {
        float share = MathF.Min(age / SecondsToCome, 1);
        Vector2 shown = new Vector2(0.5f) + (way * float.Lerp(Outside, Inside, share * (2 - share)));
        Transform.Position = mainCamera.ViewportToWorld(new Vector3(shown, Depth - mainCamera.Transform.Position.Z))
            + new Vector3(0, 0.15f * MathF.Sin(age * 2.2f), 0);
        Transform.LocalEulerAngles = new Vector3(0, 0, 8 * MathF.Sin(age * 1.7f));
    }
}
