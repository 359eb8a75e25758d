using System.Numerics;
using Bravonauts.SceneServices;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Belts;

/// <summary>A belt as long and wide as its object's scale. It takes along the loose bodies that lie on it.</summary>
public sealed class SimpleConveyorBelt : Component
{
    private const float SecondsToChangeSpeed = 1;

    /// <summary>Where the bodies are that it looks for.</summary>
    public int layer;

    /// <summary>Units per second.</summary>
    public float MaxSpeed = 5;

    /// <summary>Seconds between two looks at what lies on it.</summary>
    public float timeBetweenUpdate = 0.1f;

    /// <summary>The most colliders that it takes notice of.</summary>
    public int colliderBufferSize = 50;

    /// <summary>How far above the belt things count as lying on it.</summary>
    public float distanceEffect = 0.2f;
    public string conveyorBeltLoopSoundGroup = "sfx_Zbv_va_thuddbalance_conveyor_belt_loop";
    public List<ConveyorBeltAnimation> animation = [];

    /// <summary>Also take along what comes into <see cref="colliderTrigger"/>.</summary>
    public bool alsoUseColliderTrigger;
    public RigidbodyColliderTrigger? colliderTrigger;

    /// <summary>At present, in units per second.</summary>
    public readonly ObservableValue<float> Speed = new();

    private readonly ObservableList<Body> rigidbodies = new();

    [Inject]
    private readonly IAudioService audioService = null!;

    private Collider[] found = [];
    private Tween? speedChange;

    /// <summary>What lies on it, also those that it can't move.</summary>
    public ReadOnlyObservableList<Body> Rigidbodies => rigidbodies;

    public void Begin()
    {
        audioService.PlaySoundGroup(conveyorBeltLoopSoundGroup, Vector3.Zero);
        ChangeSpeed(MaxSpeed);
    }

    public void Stop()
    {
        audioService.StopSoundGroup(conveyorBeltLoopSoundGroup);
        ChangeSpeed(0);
    }

    protected override void OnStart()
    {
        found = new Collider[colliderBufferSize];
        animation.ForEach(it => it.Init(this));
        if (alsoUseColliderTrigger)
        {
            colliderTrigger!.OnEnter.Subscribe(AddFromTrigger).AddTo(this);
            colliderTrigger.OnExit.Subscribe(body => rigidbodies.Remove(body)).AddTo(this);
        }

        Every.Seconds(timeBetweenUpdate).Subscribe(_ => LookWhatLiesThere()).AddTo(this);
    }

    protected override void OnPhysicsStep()
    {
        Vector3 step = Transform.Right * Speed.Value * Time.PhysicsDelta;
        if (step == Vector3.Zero)
        {
            return;
        }

        for (int i = 0; i < rigidbodies.Count; i++)
        {
            if (rigidbodies[i] is { IsDestroyed: false, isKinematic: false } body)
            {
                // The belt's way, however they lie: by their own a thing that has tipped over would climb or run back.
                body.Transform.Position += step;
            }
        }
    }

    private void ChangeSpeed(float speed)
    {
        speedChange?.Kill();
        speedChange = Tweens.Value(() => Speed.Value, value => Speed.Value = value, speed, SecondsToChangeSpeed).Target(this);
    }

    private void LookWhatLiesThere()
    {
        rigidbodies.Clear();
        Solid onBelt = Solid.Box(Transform.Position + new Vector3(0, distanceEffect, 0), Transform.LocalScale / 2);
        int count = Stage.Get<PhysicsWorld>().Overlapping(onBelt, found, layer);
        for (int i = 0; i < count; i++)
        {
            if (found[i].GetInParents<Body>() is { } body && !rigidbodies.Contains(body))
            {
                rigidbodies.Add(body);
            }
        }
    }

    /// <summary>A trigger does not tell when somebody in it ends or is switched off.</summary>
    private void AddFromTrigger(Body body)
    {
        if (rigidbodies.Contains(body))
        {
            return;
        }

        rigidbodies.Add(body);
        Every.Frame.Where(_ => body.IsDestroyed || !body.SceneObject.ActiveInHierarchy).Take(1)
            .Until(rigidbodies.Removed.Where(removed => removed == body))
            .Subscribe(_ => rigidbodies.Remove(body)).AddTo(this);
    }
}

/// <summary>Shows how fast a belt runs.</summary>
public abstract class ConveyorBeltAnimation : Component
{
    public virtual void Init(SimpleConveyorBelt conveyorBelt)
    {
    }
}

/// <summary>Lets the belt's texture run with it.</summary>
public sealed class TextureOffsetConveyorBeltAnimation : ConveyorBeltAnimation
{
    [Required] public MeshRenderer? meshRenderer;
    public bool reverse;

    public override void Init(SimpleConveyorBelt conveyorBelt)
    {
        Material material = meshRenderer!.Material;
        Tween run = Tweens.Value(() => material.MainTextureOffset.X, x => material.MainTextureOffset = new Vector2(x, 0), reverse ? 1 : -1,
            1 / (0.5f * conveyorBelt.MaxSpeed))
            .Ease(Ease.Linear).LoopForever().Target(this);
        conveyorBelt.Speed.Subscribe(speed => run.TimeScale = speed / conveyorBelt.MaxSpeed).AddTo(this);
    }
}
