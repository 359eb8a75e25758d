namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>A bin for one kind of rubbish, and what its bag brings.</summary>
[Authored]
public sealed class Bin
{
    private const float SecondsOfSwing = 0.5f;
    private const float SecondsOfWobble = 0.5f;
    private const float Wobble = 10;

    private static readonly Vector3 LidOpen = new(90, 0, 0);

    /// <summary>Carries the <see cref="ITouchInputComponent"/>.</summary>
    [Required] public SceneObject? inputObject;

    /// <summary>Carries the <see cref="IActorSource"/> of the rubbish that is brought to it.</summary>
    [Required] public SceneObject? areaSourceObject;

    /// <summary>What has it belongs in here.</summary>
    [Required] public Trait? colorTrait;

    /// <summary>Its bag has burst.</summary>
    [Required] public SceneEvent? trashEvent;

    /// <summary>Templates. There will be one of each.</summary>
    [Required] public List<MonoActor> junkList = [];

    /// <summary>Plays while it stands open.</summary>
    [Required] public ParticleSystem? smell;
    [Required] public ParticleSystem? dust;
    [Required] public Transform? binEntrance;

    /// <summary>The body, which wobbles.</summary>
    [Required] public Transform? binBase;

    /// <summary>For the last piece, and for each.</summary>
    [Required] public ParticleSystem? sparklesSimple;
    [Required] public ParticleSystem? sparkles_color;

    /// <summary>Shut without any turn, and hinged at the back.</summary>
    [Required] public Transform? lid;

    private readonly HashSet<IActor> activeJunk = [];
    private Tween? swing;
    private Tween? wobble;

    public ITouchInputComponent Input => field ??= inputObject!.Get<ITouchInputComponent>()!;

    public IActorSource TrashSource => field ??= areaSourceObject!.Get<IActorSource>()!;

    public Vector3 BinEntrance => binEntrance!.Position;

    public SceneEvent TrashEvent => trashEvent!;

    public IReadOnlyList<MonoActor> AvailableJunk => junkList;

    /// <summary>What lies about and belongs in here.</summary>
    public int ActiveJunkCount => activeJunk.Count;

    public bool Complete => activeJunk.Count == 0;

    /// <summary>The lid has swung open and not yet shut.</summary>
    public bool IsOpen { get; private set; }

    public bool JunkCorrect(IActor junk) => junk.Has(colorTrait);

    public void AddActiveJunk(IActor junk) => activeJunk.Add(junk);

    public void RemoveJunk(IActor junk) => activeJunk.Remove(junk);

    public void Sparkle() => sparklesSimple!.Play();

    public void Sparkle_Color() => sparkles_color!.Play();

    public void ToggleBinOpen(bool shouldOpen)
    {
        swing?.Kill();
        swing = lid!.RotateLocalTo(shouldOpen ? LidOpen : Vector3.Zero, SecondsOfSwing, RotateMode.Beyond360).Ease(Ease.OutBounce).OnComplete(() =>
        {
            IsOpen = shouldOpen;
            if (shouldOpen)
            {
                smell!.Play();
            }
            else
            {
                smell!.Stop();
                smell.Clear();
            }
        });
    }

    public void ShakeBin()
    {
        wobble?.Complete();
        wobble = binBase!.PunchRotation(new Vector3(0, Rng.Value > 0.5f ? Wobble : -Wobble, 0), SecondsOfWobble, vibrato: 15,
            elasticity: 1.5f).OnComplete(() => dust!.Play());
    }
}
