/*
 * Builds the broken-shuttle mission as one tree of scene objects and returns its root. The ship
 * comes first, since the roof, the flames and the pilots take their pegs from it. The mission is
 * authored next, with references to them all, and then they are hung below it and told which
 * activity they serve. Roof, flames and pilots alike pass through AddPiece, which ties a drag
 * agent to its pegs.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

internal static class ShuttleKit
{
    /// <summary>Also of its roof when that is loose.</summary>
    private static readonly Vector3 Size = new(1.3f);

    /// <summary>There a finger carries the pieces: whatever is let go over the ship would be inside it else, out of reach.</summary>
    private const float BeforeShip = -1.6f;

    private static readonly Model Look = SpaceShipKit.Look("Shuttle", SpaceLook.Turquoise, Bright.Cherry);
    private static readonly Model LooseRoof = new("Loose roof", static make => SpaceShipKit.Roof(make, new Vector3(0, 0, 0)));

    private static readonly Model Flame = new("Flame", static make =>
    {
        (make.IsOffGround, make.CastsShadow) = (true, false);
        make.Can(0.24f, 0.3f, default, Bright.Cherry, round: 0.06f);
        // Holds for what is added after it: the can keeps the usual finish, and the two balls
        // glow.
        make.Finish = Finish.Glowing;
        make.Ball(new Vector3(0.26f, 0.3f, 0.26f), new Vector3(0, 0.46f, 0), Bright.Tangerine);
        make.Ball(new Vector3(0.18f, 0.44f, 0.18f), new Vector3(0, 0.68f, 0), SpaceLook.Lemon);
    });

    public static SceneObject AddTo(SpacePlan plan)
    {
        SpaceShuttle shuttle = MakeShuttle();
        DoorSpaceShuttle roof = Make<DoorSpaceShuttle>(LooseRoof, [shuttle.doorSnapPeg!]);
        // The ship gets the same scale in MakeShuttle. With another one the loose roof wouldn't
        // match the roof that replaces it once it is back.
        roof.Transform.LocalScale = Size;

        // Its frame lies on the ship, half-way up the bubble.
        roof.ConnectivityAgent.snapHoleTransform =
            new SceneObject("Frame", roof.Transform, new Vector3(0, -LooseRoof.Bounds.Min.Y, 0)).Transform;

        // Held at its top: so he looks out from under it.
        roof.ConnectivityAgent.holdingRefTransform!.LocalPosition = new Vector3(0, 1.5f, 0);
        // Both flames get both pegs, so each fits on either side.
        FireShuttle[] flames = [Make<FireShuttle>(Flame, shuttle.FireSnapPegs), Make<FireShuttle>(Flame, shuttle.FireSnapPegs)];
        // Replaces the (-0.7, 1.3, -1) from AddPiece, which the roof and the pilots keep.
        Array.ForEach(flames, static flame => flame.deliveredFrom = new Vector3(-1.4f, 0, -1));
        AstronautRescued[] pilots = [MakePilot(AstronautKit.Nova, shuttle), MakePilot(AstronautKit.Cosmo, shuttle)];
        Asteroid asteroid = SpaceRocks.Make(2);
        asteroid.SceneObject.SetActive(false);
        var middle = new SceneObject("Middle");
        AstronautRescueActivity mission = plan.AddWaiting<AstronautRescueActivity>("Broken shuttle", distance: 20, author: it =>
        {
            it.spaceShuttle = shuttle;
            it.brokenDoor = roof;
            it.asteroid = asteroid;
            it.midPosition = middle.Transform;
            (it.fires, it.astronauts) = ([.. flames], [.. pilots]);
            // The mission gets the drag agents of the same pieces that the loop below links back
            // to it. A further piece has to go into both lists.
            it.pieces = [.. ((InteractableObject[])[roof, .. flames, .. pilots]).Select(static piece => piece.ConnectivityAgent)];
        });
        shuttle.Transform.SetParent(mission.Transform);
        shuttle.Get<InputHandler>()!.onPointerClick.Call(mission, static (it, _) => it.HandleSpaceShuttleDoorTap());
        shuttle.Get<InputHandler>()!.onDragUpdate.Call(mission, static (it, data) => it.HandleSpaceShuttleDrag(data));
        middle.Transform.SetParent(mission.Transform, keepWorldPose: false);
        middle.Transform.LocalPosition = new Vector3(0.2f, -1, 0);
        asteroid.Transform.SetParent(mission.Transform, keepWorldPose: false);
        // The pieces were made before the mission, so they learn of it only here. Their drag
        // handlers and OnUpdate read this field and can't do without it.
        foreach (InteractableObject piece in (InteractableObject[])[roof, .. flames, .. pilots])
        {
            piece.activity = mission;
            piece.Transform.SetParent(mission.Transform, keepWorldPose: false);
        }

        return mission.SceneObject;
    }

    private static SpaceShuttle MakeShuttle()
    {
        SpaceShip ship = SpaceShipKit.Make(Look);
        ship.Transform.LocalScale = Size;
        SnapPeg seat = ship.AddSeat(SpaceShipKit.FrontSeat);
        (seat.IsActive, seat.SnappingDistance) = (true, 0.2f);
        return ship.SceneObject.Add<SpaceShuttle>(it =>
        {
            (it.spaceShip, it.astronautSnapPeg, it.doorSnapPeg) = (ship, seat, AddPeg(ship, new Vector3(0, 0.67f, 0), default));
            it.fire1SnapPeg = AddPeg(ship, new Vector3(-0.42f, 0.18f, -1.86f), new Vector3(-90, 0, 0));
            it.fire2SnapPeg = AddPeg(ship, new Vector3(0.42f, 0.18f, -1.86f), new Vector3(-90, 0, 0));
        });
    }

    /// <summary>
    /// Place and turn are relative to the ship, so its scale counts: 0.42 to the side becomes 0.42
    /// * 1.3 = 0.546.
    /// </summary>
    private static SnapPeg AddPeg(SpaceShip ship, Vector3 place, Vector3 turn)
    {
        var peg = new SceneObject("Peg", ship.Transform, place);
        peg.Transform.LocalEulerAngles = turn;
        return peg.Add<SnapPeg>(static it => it.SnappingDistance = 0.17f);
    }

    private static T Make<T>(Model look, SnapPeg[] pegs) where T : InteractableObject, new() =>
        AddPiece<T>(SpaceFigures.MakeThing(look, BeforeShip, wobble: 40), pegs);

    private static AstronautRescued MakePilot(Figure figure, SpaceShuttle shuttle)
    {
        Astronaut pilot = AstronautKit.Make(figure);
        pilot.Get<DragAndConnectAgent>()!.holdingRefTransform = new SceneObject("Hold", pilot.Transform, new Vector3(0, 0.5f, 0)).Transform;
        // With speed 0 he doesn't tumble as debris does, since OnUpdate turns only what has a
        // speed above 0.
        AstronautRescued piece = AddPiece<AstronautRescued>(pilot.SceneObject, [shuttle.AstronautSnapPeg]);
        (piece.astronaut, piece.angularSpeed) = (pilot, 0);
        return piece;
    }

    /// <summary>
    /// The object must carry a DragAndConnectAgent already. Agent and piece hold the pegs in
    /// separate lists, so a later change to one doesn't reach the other.
    /// </summary>
    private static T AddPiece<T>(SceneObject made, SnapPeg[] pegs) where T : InteractableObject, new()
    {
        DragAndConnectAgent agent = made.Get<DragAndConnectAgent>()!;
        agent.potentionalSnapPegs.AddRange(pegs);
        return made.Add<T>(it => (it.connectivityAgent, it.snapPegs, it.deliveredFrom) = (agent, [.. pegs], new Vector3(-0.7f, 1.3f, -1)));
    }
}
