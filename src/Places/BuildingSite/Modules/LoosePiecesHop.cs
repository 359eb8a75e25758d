using System.Collections;

namespace Bravonauts.Places.BuildingSite;

/// <summary>
/// When nothing was touched for a while, one piece after the other hops where it lies, and those near by look at it. Whichever lies on its side
/// or on its head gets up first, so that one sees what it is.
/// </summary>
internal sealed class LoosePiecesHop : Component
{
    private const float Patience = 8;
    private const float Upright = 0.9f;
    private const float HeightOfLeap = 0.9f;
    private const float SecondsOfLeap = 0.5f;

    private float quietSince;
    private int next;

    [Inject]
    private readonly BuildingModuleController modules = null!;

    protected override void OnStart() => quietSince = Time.Now;

    protected override void OnUpdate()
    {
        if (Stage.Get<Pointers>().IsAnyHeld)
        {
            quietSince = Time.Now;
        }
        else if (Time.Now > quietSince + Patience)
        {
            quietSince = Time.Now;
            BuildingModule[] free = [.. modules.AllRootBuildingModules.Where(static module => module.IsIdle.Value && module.IsDraggable && module.IsPartiallyVisible())];
            if (free.Length > 0)
            {
                BuildingModule piece = Array.Find(free, static lying => lying.Transform.Up.Y < Upright) ?? free[next++ % free.Length];
                if (piece.Transform.Up.Y < Upright)
                {
                    StartRoutine(GetUp(piece));
                }
                else
                {
                    piece.Land();
                }

                Stage.Get<Attention>().DrawTo(piece.Transform);
            }
        }
    }

    private static IEnumerator GetUp(BuildingModule piece)
    {
        piece.TakeOff();
        Transform mover = piece.Transform;
        float feet = -piece.nativeBotomTarget!.Transform.LocalPosition.Y;
        mover.RotateTo(Quaternion.Identity, SecondsOfLeap);
        yield return mover.JumpTo(mover.Position with { Y = MathF.Max(mover.Position.Y, feet) }, HeightOfLeap, SecondsOfLeap);
        if (piece.Exists())
        {
            piece.ComeDown(null);
            piece.Land();
        }
    }
}
