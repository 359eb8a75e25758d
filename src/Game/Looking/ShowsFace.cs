using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Looking;

/// <summary>
/// Nobody on a stage turns his back on the audience: whoever stands and faces away from the child is seen from the side, with the face in
/// view, and whoever walks away goes a little aslant. Only the look turns. The character itself goes on facing what it throws at, works at
/// or watches.
/// </summary>
public sealed class ShowsFace : Component
{
    /// <summary>Degrees between the way a body is seen to face and the child.</summary>
    private const float WidestTurnAway = 60;
    private const float WidestTurnAwayOfWalkers = 140;
    private const float DegreesPerSecond = 400;

    /// <summary>Units a second.</summary>
    private const float SlowestMove = 0.4f;

    /// <summary>Who faces straight away keeps to the side to which it turned first, until it faces so much farther.</summary>
    private const float Indecision = 20;

    [Required] public Transform? view;

    [Inject("main", Optional = true)]
    private readonly Camera? mainCamera;

    private IActor actor = null!;
    private AnchoringComponent anchoring = null!;
    private Vector3 place;

    /// <summary>Degrees to its right by which it is seen turned.</summary>
    public float Turn { get; private set; }

    protected override void OnStart() => (actor, anchoring, place) = (Get<IActor>()!, Get<AnchoringComponent>()!, Transform.Position);

    protected override void OnLateUpdate()
    {
        Vector3 now = Transform.Position;
        bool stands = Vector3.Distance(now, place) <= SlowestMove * Time.Delta;
        place = now;
        float wanted = anchoring.IsPegged() ? 0 : stands ? WayToShowFace(WidestTurnAway) : actor.Has(Traits.Walking)
            ? WayToShowFace(WidestTurnAwayOfWalkers) : 0;
        if (wanted != Turn)
        {
            float step = DegreesPerSecond * Time.Delta;
            Turn += Math.Clamp(wanted - Turn, -step, step);
            view!.LocalRotation = Rotations.About(Vector3.UnitY, Turn);
        }
    }

    private float WayToShowFace(float widest)
    {
        if (!mainCamera.Exists())
        {
            return 0;
        }

        Vector3 child = Transform.ToLocalDirection(mainCamera.Transform.Position - Transform.Position);
        float angle = MathF.Atan2(child.X, child.Z) * (180 / MathF.PI);
        if (Turn * angle < 0 && MathF.Abs(angle) > 180 - Indecision)
        {
            angle += MathF.CopySign(360, Turn);
        }

        return MathF.Abs(angle) > widest ? angle - MathF.CopySign(widest, angle) : 0;
    }
}
