using Bravonauts.Older;
using Bravonauts.Sounds;
using quillory;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// The villain's body: a sandcastle on a whirlwind. It shows how much strength is left: with each hit another piece falls off, and what
/// does him good lets it grow again.
/// </summary>
public sealed class SandcastleBody : Component
{
    private const string DunegritVortexLoopSoundEvent = "vortex_loop";
    private const string StopDunegritVortexLoopSoundEvent = "stop_vortex_loop";

    /// <summary>In the order in which they fall off, and where on the body they are.</summary>
    private static readonly (string Name, Vector3 Place)[] Pieces =
    [
        (DunegritsPieces.LeftTurret, new Vector3(-0.7f, 1.6f, 0)),
        (DunegritsPieces.RightTurret, new Vector3(0.7f, 1.6f, 0)),
        (DunegritsPieces.Crown, new Vector3(0, 2.5f, 0)),
        (DunegritsPieces.Battlements, new Vector3(0, 1.5f, 0)),
    ];

    [Required] public IntegerAttribute? health;
    [Required] public BouldersEffect? bouldersEffect;

    private SceneObject[] pieces = [];
    private SceneObject legs = null!;
    private int lost;

    [Inject]
    private readonly IAudioService audioService = null!;

    public IActor Actor => field ??= Get<IActor>()!;

    public IAnchoringComponent Anchoring => field ??= Get<IAnchoringComponent>()!;

    public Vector3 Feet => Anchoring.GetPosition("base");

    public Observable<Unit> Perform(BehaviourDescriptor move) => move.Play(Actor);

    /// <summary>He has no legs while it carries him.</summary>
    public void RideWhirlwind()
    {
        legs.SetActive(false);
        bouldersEffect!.Play();
        audioService.TriggerCustomEvent(DunegritVortexLoopSoundEvent, bouldersEffect.Transform);
    }

    public void EndWhirlwind()
    {
        bouldersEffect!.Stop();
        audioService.TriggerCustomEvent(StopDunegritVortexLoopSoundEvent, bouldersEffect.Transform);
    }

    /// <summary>Has to go on foot from now on.</summary>
    public void StandUp() => legs.SetActive(true);

    public void Face(IActor other)
    {
        Vector3 way = (other.Place() - Feet) with { Y = 0 };
        if (way != Vector3.Zero)
        {
            Anchoring.Face(way);
        }
    }

    protected override void OnWake()
    {
        pieces = Array.ConvertAll(Pieces, piece => SceneObject.Find(piece.Name)!);
        legs = SceneObject.Find(DunegritsPieces.Legs)!;
        health!.Attribute.Subscribe(Show).AddTo(this);
    }

    private void Show(int strength)
    {
        int missing = Math.Clamp((health!.MaxValue - strength) * (pieces.Length + 1) / health.MaxValue, 0, pieces.Length);
        for (; lost < missing; lost++)
        {
            pieces[lost].SetActive(false);
            SandEffects.Clods.Spawn(Transform.ToWorldPoint(Pieces[lost].Place), Quaternion.Identity);
        }

        while (lost > missing)
        {
            pieces[--lost].SetActive(true);
        }
    }
}
