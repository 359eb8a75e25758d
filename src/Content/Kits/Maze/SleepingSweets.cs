using System.Collections;
using System.Numerics;
using quillory.prototyping.mazes;

namespace Bravonauts.Content.Kits;

/// <summary>The walls of a maze are sweets that sleep. Now and then one turns over.</summary>
public sealed class SleepingSweets : Component
{
    [Required] public MazeBoard? board;

    protected override void OnStart() => StartRoutine(TurnOver());

    private IEnumerator TurnOver()
    {
        while (true)
        {
            yield return Wait.Seconds(Rng.Range(0.8f, 2.4f));
            if (board!.WallPieces.Count > 0)
            {
                Transform sweet = Rng.Pick(board.WallPieces).img!.Transform;
                sweet.CompleteTweens();
                sweet.RotateLocalTo(new Vector3(0, 0, Rng.Value < 0.5f ? 360 : -360), 1.4f, RotateMode.AddLocalAxes).Ease(Ease.InOutBack);
            }
        }
    }
}

/// <summary>Who touches a sweet that sleeps gives it a start.</summary>
public sealed class StartsFromSleep : Component, IPointerDownHandler
{
    public void OnPointerDown(PointerData data)
    {
        Transform sweet = Get<BulkaMazePiece>()?.img!.Transform ?? Transform;
        sweet.CompleteTweens();
        sweet.PunchScale(new Vector3(0.3f, -0.2f, 0), 0.5f, vibrato: 5);
        sweet.PunchRotation(new Vector3(0, 0, 14), 0.5f, vibrato: 5);
        Transform.PlaySound("sfx_boing_small");
    }
}
