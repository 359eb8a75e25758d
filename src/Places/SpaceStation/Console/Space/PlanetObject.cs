using Bravonauts.Effects;
using Bravonauts.Shooting;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Nothing can break it; whatever is hit of it spins. It looks different on each journey.</summary>
public sealed class PlanetObject : SpaceObject
{
    /// <summary>For each hit.</summary>
    public int targetScore = 2;

    /// <summary>For the first hit of each journey.</summary>
    public ParticleSystem? sparkles;

    /// <summary>One of them is shown on each journey. Each part's target carries a <see cref="PlanetSpinner"/>.</summary>
    public List<TargetDataGroup> targetDataGroups = [];
    public SoundData? onFirstHitSoundData;
    public SoundData? onSubsequentHitSoundData;

    private readonly List<List<(IShootableTarget Part, PlanetSpinner Spinner)>> targetGroups = [];
    private bool hasBeenHit;

    [Inject]
    private readonly IAudioService audioService = null!;

    public PlanetObject() => despawnDistance = 2;

    protected override void OnWake()
    {
        foreach (TargetDataGroup group in targetDataGroups)
        {
            targetGroups.Add([.. group.targetDataMappings.Select(mapping =>
                (mapping.Make(Factory), mapping.target!.SceneObject.Get<PlanetSpinner>()!))]);
            targetGroups[^1].ForEach(entry => AddPart(entry.Part));
        }
    }

    protected override void OnStart()
    {
        foreach ((IShootableTarget part, PlanetSpinner spinner) in targetGroups.SelectMany(static group => group))
        {
            part.TargetHit.Subscribe(_ => Answer(spinner)).AddTo(this);
        }
    }

    protected override void Appear()
    {
        hasBeenHit = false;
        foreach ((IShootableTarget part, PlanetSpinner spinner) in targetGroups.SelectMany(static group => group))
        {
            part.Deactivate();
            spinner.ResetSpin();
        }

        Rng.Pick(targetGroups).ForEach(static entry => entry.Part.Activate());
    }

    private void Answer(PlanetSpinner spinner)
    {
        if (!hasBeenHit)
        {
            sparkles?.Burst(Transform.Position, Quaternion.Identity);
        }

        if ((hasBeenHit ? onSubsequentHitSoundData : onFirstHitSoundData) is { } sound)
        {
            audioService.PlaySoundData(sound);
        }

        hasBeenHit = true;
        Score(targetScore);
        spinner.SpinPlanet();
    }

    [Authored]
    public sealed class TargetDataGroup
    {
        public List<TargetDataMapping> targetDataMappings = [];
    }
}

/// <summary>Spins when it is asked to, the faster the more often, and comes to rest again.</summary>
public sealed class PlanetSpinner : Component
{
    /// <summary>Degrees per second.</summary>
    public float maxSpeed = 360;
    public float speedLimit = 1440;

    /// <summary>So much faster does each request make it, as long as it turns.</summary>
    public float maxSpeedMultiplier = 1.1f;

    /// <summary>Seconds from its fastest to rest.</summary>
    public float reductionDuration = 2;
    public bool canReset = true;
    public Transform? spinningTransform;

    private float speedBuff;
    private float currentSpeed;
    private float elapsed;

    public void SpinPlanet()
    {
        speedBuff = MathF.Min((speedBuff > 0 ? speedBuff : maxSpeed) * maxSpeedMultiplier, speedLimit);
        currentSpeed = speedBuff;
        elapsed = 0;
    }

    public void ResetSpin()
    {
        if (!canReset)
        {
            return;
        }

        (currentSpeed, speedBuff) = (0, maxSpeed);
        spinningTransform?.Rotation = Quaternion.Identity;
    }

    protected override void OnUpdate()
    {
        if (currentSpeed <= 0)
        {
            speedBuff = maxSpeed;
            return;
        }

        elapsed += Time.Delta;
        currentSpeed = speedBuff * (1 - Math.Clamp(elapsed / reductionDuration, 0, 1));
        if (spinningTransform != null)
        {
            spinningTransform.Rotation = Rotations.About(Vector3.UnitY, currentSpeed * Time.Delta) * spinningTransform.Rotation;
        }
    }
}
