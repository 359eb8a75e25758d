/*
 * Builds the broken satellite mission from code. Three static models describe the looks; Make
 * turns each into a piece that can be dragged, with a spindle and, if wanted, a peg for the next
 * piece. AddTo creates the pieces, gives the dish its waves, hands everything to the controller
 * and only then hangs the pieces under it and wires their events, because Wire needs the mission
 * and both pegs.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A satellite of three bricks: a body with wings for sunlight, a computer with blinking eyes, and a dish like a hat.</summary>
internal static class SatelliteKit
{
    private static readonly Model Grey = new("Satellite body", make =>
    {
        Prepare(make);
        make.Block(new Vector3(1.3f, 0.9f, 1), default, Color.FromHex("C9CEE4"), round: 0.12f, low: Color.FromHex("8E93C0"));
        make.Block(new Vector3(0.9f, 0.16f, 0.7f), new Vector3(0, 0.88f, 0), Color.FromHex("E4E7F4"), round: 0.05f);
        make.Ball(new Vector3(0.3f, 0.2f, 0.08f), new Vector3(0, 0.44f, -0.5f), SpaceLook.Lemon);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 0.6f, 0.45f, 0), new Vector3(side * 0.95f, 0.45f, 0), 0.06f, Bright.Silver);
            make.Block(new Vector3(1.3f, 0.86f, 0.08f), new Vector3(side * 1.55f, 0.02f, 0), Color.FromHex("2F6FE0"), round: 0.04f);
            for (int i = 0; i < 3; i++)
            {
                // Three cells at -0.41, 0 and 0.41 from the wing's middle: on the right at 1.14,
                // 1.55 and 1.96. Each is 0.34 wide, which leaves gaps of 0.07, and with a depth of
                // 0.1 they stand out from the wing of 0.08.
                make.Block(new Vector3(0.34f, 0.7f, 0.1f), new Vector3(side * 1.55f + (i - 1) * 0.41f, 0.1f, 0),
                    Color.FromHex("6FC0FF"), round: 0.02f);
            }
        }
    });

    private static readonly Model Red = new("Satellite computer", make =>
    {
        Prepare(make);
        make.Block(new Vector3(1.1f, 0.8f, 0.9f), default, Bright.Cherry, round: 0.12f, low: Color.FromHex("B82E5E"));
        make.Block(new Vector3(0.7f, 0.14f, 0.6f), new Vector3(0, 0.78f, 0), Color.FromHex("FF7A70"), round: 0.05f);
        make.Block(new Vector3(0.84f, 0.5f, 0.08f), new Vector3(0, 0.15f, -0.45f), Bright.Ink, round: 0.06f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Bulb(0.1f, new Vector3(side * 0.2f, 0.44f, -0.5f), SpaceLook.Turquoise);
        }

        // The middle point lies 0.06 lower than the ends, so the tube curves into a smile.
        make.Tube([new(-0.16f, 0.28f, -0.5f), new(0, 0.22f, -0.5f), new(0.16f, 0.28f, -0.5f)], 0.025f, SpaceLook.Turquoise, steps: 4);
    });

    private static readonly Model Dish = new("Satellite dish", make =>
    {
        Prepare(make);
        make.Can(0.2f, 0.34f, default, Bright.Silver, round: 0.05f);
        // What is made inside shares one frame, raised by 0.42 and tilted by -52 degrees, so bowl,
        // rod and ball are written upright and tilt together. AddWaves relies on this angle.
        make.Within(new Vector3(0, 0.42f, 0), new Vector3(-52, 0, 0), () =>
        {
            // Points are radius and height: out along the back to the rim at 0.9, then back along
            // the inside to the axis, which makes a thin bowl.
            make.Turned([new(0.1f, -0.02f), new(0.62f, 0.2f), new(0.9f, 0.52f), new(0.82f, 0.54f), new(0.56f, 0.28f), new(0, 0.1f)],
                default, SpaceLook.Cream, round: 0.03f, sides: 28);
            make.Rod(new Vector3(0, 0.08f, 0), new Vector3(0, 0.66f, 0), 0.04f, Bright.Silver);
            make.Ball(0.11f, new Vector3(0, 0.7f, 0), Bright.Tangerine);
        });
    });

    private static readonly SpriteRenderer Wave = new SceneObject("Radio wave").Add<SpriteRenderer>(static it =>
        (it.sprite, it.size, it.color) = (new Sprite(EffectPictures.Ring.MainTexture!), new Vector2(0.5f), SpaceLook.Turquoise));

    public static SceneObject AddTo(SpacePlan plan)
    {
        SatellitePiece grey = Make(Grey, pegHeight: 1);

        // Held by the tip of a wing: with the computer on top it would hide all of him.
        grey.ConnectivityAgent.holdingRefTransform!.LocalPosition = new Vector3(2, 0.4f, 0);
        SatellitePiece red = Make(Red, pegHeight: 0.9f);
        // Height 0 means no peg. That is how TryConnectTo knows that a stack ends with the dish.
        SatellitePiece dish = Make(Dish, pegHeight: 0);
        // IsDish goes by this field, so it is set on this piece alone.
        dish.radioWaves = AddWaves(dish);
        Asteroid asteroid = SpaceRocks.Make(1);
        asteroid.SceneObject.SetActive(false);
        // Made before the mission, whose author callback needs its Transform, and hung under it
        // once the mission exists.
        var middle = new SceneObject("Middle");
        BrokenSatelliteDishActivityController mission =
            plan.AddWaiting<BrokenSatelliteDishActivityController>("Broken satellite", distance: 22, author: it =>
        {
            it.dish = dish;
            it.redBrick = red;
            it.greyBrick = grey;
            it.asteroid = asteroid;
            it.focusGamePlay = middle.Transform;
            it.pieces = [dish.ConnectivityAgent, red.ConnectivityAgent, grey.ConnectivityAgent];
        });
        middle.Transform.SetParent(mission.Transform, keepWorldPose: false);
        middle.Transform.LocalPosition = new Vector3(0.6f, -1, 0);
        asteroid.Transform.SetParent(mission.Transform, keepWorldPose: false);
        foreach (SatellitePiece piece in (SatellitePiece[])[grey, red, dish])
        {
            Wire(piece, mission, [grey.snapPeg!, red.snapPeg!]);
        }

        return mission.SceneObject;
    }

    private static void Wire(SatellitePiece piece, BrokenSatelliteDishActivityController mission, SnapPeg[] pegs)
    {
        piece.Transform.SetParent(mission.Transform, keepWorldPose: false);
        DragAndConnectAgent agent = piece.ConnectivityAgent;
        // A piece must not snap onto its own peg: grey is offered red's, red is offered grey's,
        // and the dish, which has none, is offered both.
        agent.potentionalSnapPegs.AddRange(pegs.Where(peg => peg != piece.snapPeg));
        agent.onDragEnd.Call(mission, (it, _) => it.HandlePieceDragEnd(agent));
        piece.Get<InputHandler>()!.onPointerClick.Call(mission, (it, _) => it.HandleSatellitePieceTap(piece));
        agent.onAttachedToPeg.Call(mission, (it, peg) => it.HanldeSatellitePieceAttach(piece, peg));
        // Raised by the peg below, not by the dragged piece, so it is wired for the two pieces
        // that have a peg.
        piece.snapPeg?.OnAttachedItemDragEnd.Call(mission, static (it, _, _) => it.HanldeSatellitePieceAttachByDragEnd());
    }

    private static SatellitePiece Make(Model model, float pegHeight)
    {
        SceneObject made = SpaceFigures.MakeThing(model);
        made.Add<InputHandler>();

        // Held at its top: so it doesn't hide his face.
        made.Get<DragAndConnectAgent>()!.holdingRefTransform!.LocalPosition = new Vector3(0, model.Bounds.Size.Y * 0.95f, 0);
        // Must be read before the spindle and the peg are added as further children.
        SceneObject look = made.Transform.Children[0].SceneObject;
        return made.Add<SatellitePiece>(it =>
        {
            (it.connectivityAgent, it.spinning) = (made.Get<DragAndConnectAgent>(), Spindle(look));
            it.snapPeg = pegHeight > 0
                ? new SceneObject("Peg", made.Transform, new Vector3(0, pegHeight, 0))
                    .Add<SnapPeg>(static peg => peg.SnappingDistance = 0.2f) : null;
        });
    }

    /// <summary>The look is turned to the child already. What spins goes between.</summary>
    private static Transform Spindle(SceneObject look)
    {
        // Takes the spin in place of the look, whose own turn towards the child would be lost when
        // SatellitePiece.Reset sets the rotation to identity.
        Transform spindle = new SceneObject("Spindle", look.Transform.Parent).Transform;
        look.Transform.SetParent(spindle);
        return spindle;
    }

    private static RadioWaves AddWaves(SatellitePiece dish)
    {
        // Out of its open side.
        SceneObject waves = new("Waves", dish.spinning!.Children[0], new Vector3(0, 0.6f, -0.3f));
        // Matches the tilt of the bowl: its axis leans 52 degrees from upright, which is 38 above
        // the horizontal, and the half turn points local Z to the front. The parent is the look,
        // so the waves turn with the dish. Change this together with the -52 in the model.
        waves.Transform.LocalEulerAngles = new Vector3(-38, 180, 0);
        return waves.Add<RadioWaves>(static it => it.waveParticlePrefab = Wave);
    }

    private static void Prepare(ModelBuilder make) => (make.IsOffGround, make.CastsShadow) = (true, false);
}
