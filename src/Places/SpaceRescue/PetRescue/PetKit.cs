/*
 * Builds the waiting "Lost pet" mission and ties what its bodies report to the mission's handlers.
 * AddTo makes the ship, two pets and two owners first, because the mission's author callback
 * stores them in its fields. Then it hangs them under the mission and wires them. The taps, drags
 * and trigger events run from the bodies to the mission, which decides what they mean.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

internal static class PetKit
{
    private static readonly Model Look = SpaceShipKit.Look("Pet owner's ship", Bright.Rose, SpaceLook.Turquoise);

    public static SceneObject AddTo(SpacePlan plan)
    {
        SpaceShip ship = SpaceShipKit.Make(Look);
        ship.Transform.LocalScale = new Vector3(1.25f);
        Petstronaut[] pets = [Make(Animals.Cat, "pet_cat"), Make(Animals.Dog, "pet_dog")];
        Astronaut[] owners = [AstronautKit.Make(AstronautKit.Nova), AstronautKit.Make(AstronautKit.Cosmo)];
        // The mission must not wake before AddTo is through: its OnWake reads each pet's
        // areaTrigger, and only Wire, further down, sets that.
        PetRescueActivityController mission = plan.AddWaiting<PetRescueActivityController>("Lost pet", distance: 20, author: it =>
        {
            (it.spaceShip, it.ownerPeg, it.petPositionPeg) = (ship, ship.AddSeat(SpaceShipKit.BackSeat), ship.AddSeat(SpaceShipKit.FrontSeat));
            (it.petstronauts, it.astronauts) = ([.. pets], [.. owners]);
            it.pieces = [.. pets.Select(static pet => pet.ConnectivityAgent), .. owners.Select(static owner => owner.Get<DragAndConnectAgent>()!)];
        });
        ship.Transform.SetParent(mission.Transform);
        ship.Get<InputHandler>()!.onPointerClick.Call(mission, static (it, _) => it.HandleAstronautTap());
        WireRoof(mission, ship.doorTransforms[0].SceneObject);
        foreach (Astronaut owner in owners)
        {
            owner.Transform.SetParent(mission.Transform, keepWorldPose: false);
            owner.Get<DragAndConnectAgent>()!.Enabled = false;
        }

        Array.ForEach(pets, pet => Wire(mission, pet));
        return mission.SceneObject;
    }

    private static Petstronaut Make(Figure figure, string voice)
    {
        SceneObject made = CommandedFigure.MakeBody(figure, out Doll doll);
        SpaceFigures.Prepare(made);
        // Pegs, parents and hops move a pet, not walking over ground, so both navigation parts are
        // off.
        made.Get<NavAgent>()!.Enabled = false;
        made.Get<NavObstacle>()!.Enabled = false;
        DragAndConnectAgent agent = made.Get<DragAndConnectAgent>()!;
        agent.holdingRefTransform = new SceneObject("Hold", made.Transform, new Vector3(0, 0.62f, -0.05f)).Transform;
        // The voice is the stem of three sound names: "pet_cat" gives "pet_cat_happy",
        // "pet_cat_sad" and "pet_cat_calls". The area trigger stays unset here, since its handlers
        // need the mission.
        return made.Add<Petstronaut>(it =>
        {
            it.animator = doll.Animator;
            it.connectivityAgent = agent;
            it.lookingController = made.Get<MyLookingController>();
            it.helmetGO = AstronautKit.PutHelmetOn(made, 1.15f);
            (it.audioEventName_Happy, it.audioEventName_Sad, it.audioEventName_AttractAttention) =
                ($"{voice}_happy", $"{voice}_sad", $"{voice}_calls");
        });
    }

    /// <summary>
    /// Both pets report to the same handlers, which don't ask who calls and act on the active pet.
    /// That holds because the mission's OnEnable leaves only one pet active.
    /// </summary>
    private static void Wire(PetRescueActivityController mission, Petstronaut pet)
    {
        DragAndConnectAgent agent = pet.ConnectivityAgent;
        pet.Transform.SetParent(mission.Transform, keepWorldPose: false);
        agent.onPointerClick.Call(mission, static (it, _) => it.HandlPetstronautTap());
        agent.onDragBegin.Call(mission, static (it, _) => it.HandlPetstronautDragBegin());
        agent.onDragUpdate.Call(mission, static (it, _, _, _) => it.HandlePetstronautDrag());
        agent.onDragEnd.Call(mission, (it, _) => Drop(it, agent));
        agent.onAttachedToPeg.Call(mission, static (it, peg) => it.HandlePetAttachedToSnapPeg(peg));
        pet.areaTrigger = pet.SceneObject.Add<AreaTrigger>(trigger =>
        {
            trigger.OnOtherTransformEnter.Call(mission, static it => it.HandleVoltanEnterPetTrigger());
            trigger.OnOtherTransformExit.Call(mission, static it => it.HandleVoltanExitPetTrigger());
        });
    }

    /// <summary>All of it that stands out over the ship.</summary>
    private static void WireRoof(PetRescueActivityController mission, SceneObject roof)
    {
        roof.Layer = Layers.Named("Actors");
        roof.Add<BoxCollider>(static box => (box.Center, box.Size) = (new Vector3(0, 0.75f, 1.15f), new Vector3(1.3f, 0.8f, 2.1f)));
        roof.Add<InputHandler>(finger => finger.onPointerClick.Call(mission, static (it, _) => it.SpaceShipDoorTapped()));
    }

    /// <summary>
    /// A peg that catches the pet while a finger still has it is reported too early: the mission
    /// then only lets the hero sigh, or does nothing. So the peg is reported again once the drag
    /// has ended. Dropped on the owner's peg, the pet starts the reunion this way.
    /// </summary>
    private static void Drop(PetRescueActivityController mission, DragAndConnectAgent pet)
    {
        mission.HandlePetstronautDragEnd();
        if (pet.AttachedPeg.OrNull() is { } peg)
        {
            mission.HandlePetAttachedToSnapPeg(peg);
        }
    }
}
