using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

internal static class ShuttleKit
{
    private static readonly Model Look = SpaceShipKit.Look("Shuttle", SpaceLook.Turquoise, Bright.Cherry);
    private static readonly Model LooseRoof = new("Loose roof", static make => SpaceShipKit.Roof(make, new Vector3(0, 0, 0)));

    private static readonly Model Flame = new("Flame", static make =>
    {
        (make.IsOffGround, make.CastsShadow) = (true, false);
        make.Can(0.24f, 0.3f, default, Bright.Cherry, round: 0.06f);
        make.Finish = Finish.Glowing;
        make.Ball(new Vector3(0.26f, 0.3f, 0.26f), new Vector3(0, 0.46f, 0), Bright.Tangerine);
        make.Ball(new Vector3(0.18f, 0.44f, 0.18f), new Vector3(0, 0.68f, 0), SpaceLook.Lemon);
    });

    public static SceneObject AddTo(SpacePlan plan)
    {
        SpaceShip ship = SpaceShipKit.Make(Look);
        ship.Transform.LocalScale = new Vector3(1.3f);
        SceneObject roof = SpaceFigures.MakeThing(LooseRoof);

        // Held at its top: so he looks out from under it.
        roof.Get<DragAndConnectAgent>()!.holdingRefTransform!.LocalPosition = new Vector3(0, 1.5f, 0);
        SceneObject[] flames = [SpaceFigures.MakeThing(Flame, wobble: 40), SpaceFigures.MakeThing(Flame, wobble: 40)];
        Astronaut[] pilots = [AstronautKit.Make(AstronautKit.Nova), AstronautKit.Make(AstronautKit.Cosmo)];
        SnapPeg seat = ship.AddSeat(SpaceShipKit.FrontSeat);
        SnapPeg frame = AddPeg(ship, new Vector3(0, 0.67f, 0), default);
        SnapPeg[] nozzles = [AddPeg(ship, new Vector3(-0.42f, 0.18f, -1.86f), new Vector3(-90, 0, 0)), AddPeg(ship, new Vector3(0.42f, 0.18f, -1.86f), new Vector3(-90, 0, 0))];
        (seat.IsActive, seat.SnappingDistance) = (true, 0.2f);
        Asteroid asteroid = SpaceRocks.Make(2);
        asteroid.SceneObject.SetActive(false);
        var middle = new SceneObject("Middle");
        AstronautRescueActivity mission = plan.AddWaiting<AstronautRescueActivity>("Broken shuttle", distance: 20, author: it =>
        {
            (it.spaceShip, it.brokenDoor, it.doorSnapPeg, it.astronautSnapPeg, it.asteroid, it.midPosition) = (ship, roof.Get<DragAndConnectAgent>(), frame, seat, asteroid, middle.Transform);
            it.flames = [.. flames.Select(static flame => flame.Get<DragAndConnectAgent>()!)];
            it.flamePegs = [.. nozzles];
            it.astronauts = [.. pilots];
            it.pieces = [it.brokenDoor!, .. it.flames, .. pilots.Select(static pilot => pilot.Get<DragAndConnectAgent>()!)];
        });
        ship.Transform.SetParent(mission.Transform);
        ship.Get<InputHandler>()!.onPointerClick.Call(mission, static (it, _) => it.HandleSpaceShuttleTap());
        ship.Get<InputHandler>()!.onDragUpdate.Call(mission, static (it, data) => it.HandleSpaceShuttleDrag(data));
        middle.Transform.SetParent(mission.Transform, keepWorldPose: false);
        middle.Transform.LocalPosition = new Vector3(0.2f, -1, 0);
        asteroid.Transform.SetParent(mission.Transform, keepWorldPose: false);
        Wire(mission, roof, [frame]);
        Array.ForEach(flames, flame => Wire(mission, flame, nozzles));
        Array.ForEach(pilots, pilot => WirePilot(mission, pilot, seat));
        return mission.SceneObject;
    }

    private static SnapPeg AddPeg(SpaceShip ship, Vector3 place, Vector3 turn)
    {
        var peg = new SceneObject("Peg", ship.Transform, place);
        peg.Transform.LocalEulerAngles = turn;
        return peg.Add<SnapPeg>(static it => it.SnappingDistance = 0.17f);
    }

    private static void Wire(AstronautRescueActivity mission, SceneObject piece, SnapPeg[] pegs)
    {
        DragAndConnectAgent agent = piece.Get<DragAndConnectAgent>()!;
        piece.Transform.SetParent(mission.Transform, keepWorldPose: false);
        agent.potentionalSnapPegs.AddRange(pegs);
        agent.onDragEnd.Call(mission, (it, _) => it.HandlePieceDragEnd(agent));
        agent.onAttachedToPeg.Call(mission, (it, peg) => it.HandleAttach(agent, peg));
        agent.onRemovedFromPeg.Call(mission, (it, _) => it.HandleRemoved(agent));
        agent.onPointerClick.Call(mission, (it, _) => it.HandlePieceTap(agent));
        Array.ForEach(pegs, peg => peg.OnAttachedItemDragEnd.Call(mission, (it, thing, _) => Place(it, thing, agent, peg)));
    }

    private static void Place(AstronautRescueActivity mission, SceneObject? thing, DragAndConnectAgent agent, SnapPeg peg)
    {
        if (thing == agent.SceneObject)
        {
            mission.HandlePutInPlace(agent, peg);
        }
    }

    private static void WirePilot(AstronautRescueActivity mission, Astronaut pilot, SnapPeg seat)
    {
        Wire(mission, pilot.SceneObject, [seat]);
        pilot.Get<DragAndConnectAgent>()!.holdingRefTransform = new SceneObject("Hold", pilot.Transform, new Vector3(0, 0.5f, 0)).Transform;
    }
}
