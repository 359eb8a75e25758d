using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Older;

/// <summary>
/// Lets a balloon that physics moves lose its speed soon, as something so light does, and gives each the next colour of its palette.
/// </summary>
public sealed class Balloon : Component
{
    private const float Interval = 0.05f;

    /// <summary>What doesn't move needs none.</summary>
    public Body? balloonRigidbody;

    /// <summary>The share of its speed that it loses each time.</summary>
    public float velocityMultiplier = 1;

    public ZorbelBrickMaterial? zorbelBrickMaterial;
    public List<Color> colorPallette = [];

    private Vector3 prevPos;

    public void SetRandomColor() => Paint(Rng.Pick(colorPallette));

    protected override void OnStart()
    {
        if (colorPallette.Count > 0)
        {
            Paint(colorPallette[Stage.Get<BalloonColors>().Next() % colorPallette.Count]);
        }

        if (balloonRigidbody == null)
        {
            return;
        }

        // As if it had just sunk: it begins with a push upwards.
        prevPos = Transform.Position + Transform.Up;
        Every.Seconds(Interval).Subscribe(_ =>
        {
            Vector3 velocity = (Transform.Position - prevPos) / Interval;
            balloonRigidbody.AddForce(-velocity * velocityMultiplier, ForceMode.Velocity);
            prevPos = Transform.Position;
        }).AddTo(this);
    }

    private void Paint(Color color)
    {
        if (zorbelBrickMaterial != null)
        {
            zorbelBrickMaterial.Color = color;
        }
    }

    /// <summary>Counts over all bunches of a scene.</summary>
    private sealed class BalloonColors : StageSystem
    {
        private int colorIndex;

        public int Next() => colorIndex++;

        protected override void OnOpen() => Stage.Scenes.Unloaded.Subscribe(_ => colorIndex = 0);
    }
}

/// <summary>
/// A tap blows a bunch of balloons apart, and a finger that goes through it parts them. Balloons to hold and to float with are in the
/// kit of the balloon cart.
/// </summary>
public sealed class BalloonBunchTap : Component
{
    private const float ForceOfTap = 200;
    private const float ForceOfFinger = 10;
    private const float Radius = 10;

    [Required] public List<Body> ballons = [];

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        ITouchInputComponent touch = Get<ITouchInputComponent>()!;
        touch.OnPointerClick.Subscribe(pointer =>
        {
            Push(pointer, ForceOfTap);
            audioService.TriggerCustomEvent("BalloonTap", Transform);
        }).AddTo(this);
        touch.OnDragUpdate.Where(static pointer => pointer.Delta != Vector2.Zero).Subscribe(pointer => Push(pointer, ForceOfFinger)).AddTo(this);
    }

    /// <summary>From where the finger is among them.</summary>
    private void Push(PointerData pointer, float force)
    {
        if (pointer.PressCamera is { } eye)
        {
            float depth = ballons.Average(static balloon => balloon.WorldCenter.Z) - eye.Transform.Position.Z;
            Vector3 origin = eye.ScreenToWorld(new Vector3(pointer.Position, depth));
            ballons.ForEach(balloon => balloon.AddExplosionForce(force, origin, Radius));
        }
    }
}
