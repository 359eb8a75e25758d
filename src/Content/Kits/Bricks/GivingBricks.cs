using System.Numerics;
using Bravonauts.BrickBuilding;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Bricks give a little under the finger, and when they grip.</summary>
public sealed class GivingBricks : Component
{
    private const float Seconds = 0.35f;

    private static readonly Vector3 Squash = new(0.04f, -0.1f, 0.04f);

    protected override void OnStart()
    {
        BuildYourOwnController wall = Get<BuildYourOwnController>()!;
        wall.OnBrickPointerDown.Subscribe(Give).AddTo(this);
        wall.gridChanged.Where(static change => change is { State: BYO_BrickDragState.End, Brick.CurrentlyPegging: true })
            .Subscribe(change => Give(change.Brick!)).AddTo(this);
    }

    private static void Give(BuildYourOwnBrick brick)
    {
        if (brick.shellRenderer is { } shell)
        {
            // One after the other: a punch in the middle of another would leave it squeezed.
            shell.Transform.CompleteTweens();
            shell.Transform.Spring(Squash, Seconds, vibrato: 5);
        }
    }
}
