/*
 * Builds the place from fixed models and wires it to one CarServiceActivityController. AddTo makes
 * station and bay, then the controller with its tools, cars and waypoints, and after that whatever
 * needs the finished controller: sound, touch areas, signs and the mechanic. Touches on signs and
 * stands reach the controller by a station name such as "water". Stands and the bin's lid are
 * looked up by name as well, so those names must agree with the models.
 */
using Bravonauts.Content;
using Bravonauts.Content.Figures.Parts;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Where cars are washed and charged.</summary>
internal static class CarServiceCorner
{
    private static readonly Model Station = new("Car service", make =>
    {
        // The same post twice, at x -3.4 and 3.4, each with a foot and an obstacle around it.
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 3.4f, 0, -0.7f), new Vector3(side * 3.4f, 3.5f, -0.7f), 0.13f, Bright.White);
            make.Can(0.3f, 0.24f, new Vector3(side * 3.4f, 0, -0.7f), StreetLook.Terracotta);
            make.Obstacle(new Vector3(0.4f, 3.5f, 0.4f), new Vector3(side * 3.4f, 0, -0.7f));
        }

        make.Block(new Vector3(8.2f, 0.5f, 2.6f), new Vector3(0, 3.4f, 0), StreetLook.Forest, round: 0.2f);
        // A band around the roof: it is 0.1 wider and deeper than the block above, so it stands
        // out by 0.05 on each side, and lies within that block's height.
        make.Block(new Vector3(8.3f, 0.16f, 2.7f), new Vector3(0, 3.57f, 0), StreetLook.Cream, round: 0.07f);
    });

    /// <summary>They say what one gets here, and send the hero for it.</summary>
    private static readonly (string Station, Model Board)[] Signs =
    [
        Sign("brush", StreetLook.Terracotta, static sign =>
        {
            // Each picture is drawn around the origin, as Sign moves it to the middle of the
            // board.
            sign.Block(new Vector3(0.6f, 0.18f, 0.16f), new Vector3(0, 0.02f, 0), Bright.Honey, round: 0.06f);
            sign.Block(new Vector3(0.52f, 0.22f, 0.12f), new Vector3(0, -0.2f, 0), Bright.White, round: 0.03f);
            sign.Rod(new Vector3(0, 0.15f, 0), new Vector3(0, 0.36f, 0), 0.07f, Bright.Honey);
        }),
        Sign("water", Bright.Sky, static sign =>
        {
            sign.Ball(0.24f, new Vector3(0, -0.1f, 0), Bright.White);
            sign.Turned([new(0, 0), new(0.225f, 0), new(0.15f, 0.16f), new(0.06f, 0.34f), new(0, 0.44f)],
                new Vector3(0, -0.02f, 0), Bright.White, round: 0.02f);
        }),
        Sign("charge", StreetLook.Forest,
            static sign => sign.Cutout([new(0.1f, 0.42f), new(-0.28f, -0.06f), new(-0.04f, -0.06f), new(-0.1f, -0.42f), new(0.28f, 0.1f),
                new(0.04f, 0.1f)], 0.16f, default, Bright.Sun, round: 0.05f)),
    ];

    /// <summary>Painted on the ground.</summary>
    private static readonly Model ParkingBay = new("Parking bay", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        // Turns shares from 0 to 1 into a ground 6 long and 3.4 wide around the origin; a share of
        // 0 gives x -3, a share of 1 gives x 3.
        make.Sheet(at => new Vector3((at.X - 0.5f) * 6, 0.005f, (at.Y - 0.5f) * 3.4f), 1, 1, Color.FromHex("C9A79C"));
        // The four border lines as middle and size. They lie at 0.01, above the ground sheet at
        // 0.005, because sheets at one height would flicker through each other.
        foreach ((Vector3 at, Vector3 size) in (ReadOnlySpan<(Vector3, Vector3)>)[(new(0, 0.01f, -1.6f), new(5.8f, 0, 0.1f)),
            (new(0, 0.01f, 1.6f), new(5.8f, 0, 0.1f)), (new(-2.85f, 0.01f, 0), new(0.1f, 0, 3.2f)),
            (new(2.85f, 0.01f, 0), new(0.1f, 0, 3.2f))])
        {
            make.Sheet(share => at + size * new Vector3(share.X - 0.5f, 0, share.Y - 0.5f), 1, 1, StreetLook.Cream);
        }
    });

    private static readonly Model Bubble = new("Snore bubble", make =>
    {
        // A finish holds for what is made after it, so the glass ball comes before the switch to
        // the glowing highlight.
        make.Finish = Finish.Glass;
        make.IsOffGround = true;
        make.Ball(0.3f, default, Bright.Sky);
        make.Finish = Finish.Glowing;
        // Its middle is about 0.29 from the ball's, just under the radius of 0.3, so the highlight
        // breaks through the surface.
        make.Ball(new Vector3(0.05f, 0.07f, 0.03f), new Vector3(-0.11f, 0.14f, 0.23f), Bright.White);
    });

    private static readonly Figure Mechanic =
        People.Adult("Mechanic", Hairs.Tufts(Bright.Toffee) + Hats.Peaked(StreetLook.Terracotta, StreetLook.Cream), StreetLook.Cream,
            Bright.Blue, Extras.Moustache(Bright.Toffee) + Extras.Apron(Bright.Blue));

    /// <summary>
    /// Builds everything and returns the corner with its view and its controller. The order
    /// matters: the stands must be in the scene before they are looked up, and the controller must
    /// exist before signs and mechanic are tied to it.
    /// </summary>
    public static StreetCorner AddTo(Scene scene, Starbrave hero)
    {
        StreetRoom room = StreetPlan.CarService;
        Station.AddTo(scene, room.At(0, 1)).AnswerTouch("sfx_bubbles", Particles.Sparkle, new Vector3(0, 4.4f, 0));
        // The bay is modelled with its long side along x, so a quarter turn is taken off to lay it
        // along the parked car.
        ParkingBay.AddTo(scene, ServicePlan.ParkingSpot, turn: ServicePlan.ParkedTurn - 90);
        CarServiceActivityController service = scene.Create("CarService").Add<CarServiceActivityController>(it =>
        {
            it.starbrave = hero;
            (it.brush, it.waterHoseGun, it.chargerGun) =
                (BrushInBucket.AddTo(scene, ServicePlan.Bucket), HoseStand.AddTo(scene, ServicePlan.HoseStand),
                    ChargerStand.AddTo(scene, ServicePlan.ChargerStand));
            it.carPrefabs = ServicedCars.Make();
            (it.carParkingSpotRef, it.carSpawningRef, it.carDriveAwayRef) =
                (ServicePlan.AddSpot(scene), ServicePlan.AddWayIn(scene), ServicePlan.AddWayOut(scene));
            it.safeSpotRef_Starbrave = ServicePlan.Mark(scene, "Safe spot", ServicePlan.HerosPlace);
            it.safeSpotRef_Civilian = ServicePlan.Mark(scene, "Driver's spot", ServicePlan.DriversPlace);
        });
        service.Transform.Position = ServicePlan.ParkingSpot;
        // Added once the controller exists, because the sound sits on the controller's own object.
        // It has to be there before the first car spawns, which connects its suds to it.
        service.sudsSound = service.SceneObject.Add<SudsSound>(it =>
            it.aSourceBubbleSpawnLoop =
                service.SceneObject.Add<AudioSource>(sound =>
                    (sound.clip, sound.loop) = (GameSounds.ClipIn("Places/Street/CarService", "suds_loop"), true)));
        // Finds the stand by its model's name; a renamed model would make this lookup fail.
        ToolStand.AddTouch(scene.Find("Hose stand")!, service, "water");
        ToolStand.AddTouch(scene.Find("Charger stand")!, service, "charge");
        AddSigns(scene, service);
        AddMechanic(scene, service);
        return new StreetCorner(StreetCorner.AddView(scene, room), service);
    }

    /// <summary>
    /// Pairs the station's name with a board that carries the drawn picture, so that AddSigns can
    /// use one value for both look and touch.
    /// </summary>
    private static (string Station, Model Board) Sign(string station, Color color, Action<ModelBuilder> draw) =>
        (station, new Model($"Sign for {station}", make =>
    {
        make.Can(0.62f, 0.16f, new Vector3(0, 0.6f, 0.16f), StreetLook.Cream, new Vector3(-90, 0, 0), 0.06f);
        // Smaller than the cream disc but standing 0.04 further out in front, so the cream stays
        // visible as a rim.
        make.Can(0.52f, 0.18f, new Vector3(0, 0.6f, 0.14f), color, new Vector3(-90, 0, 0), 0.05f);
        // Shifts the drawing to the board's middle and 0.02 in front of the coloured face, which
        // lies at z -0.04.
        make.Within(new Vector3(0, 0.6f, -0.06f), default, () => draw(make));
    }));

    private static void AddSigns(Scene scene, CarServiceActivityController service)
    {
        // Places the boards in a row 1.5 apart: 1.2, 2.7 and 4.2 along the room.
        for (int i = 0; i < Signs.Length; i++)
        {
            (string station, Model board) = Signs[i];
            SceneObject sign = board.AddTo(scene, StreetPlan.CarService.At(1.2f + i * 1.5f, 0.6f, 3.85f));
            sign.AddTouchBox(new Vector3(0, 0.6f, 0), new Vector3(1.3f, 1.3f, 0.4f));
            sign.AnswerTouch("sfx_bump", swing: 8);
            // The name is declared inside the loop, so each handler keeps its own station.
            sign.Add<InputHandler>(it => it.onPointerDown.Call(service, (service, _) => service.StationPointerDown(station)));
        }
    }

    /// <summary>
    /// Seats the mechanic and links chair, bubble, bin and water to him. The figure comes first,
    /// since the bubble hangs on his head and the other parts need his object. The controller uses
    /// him in its OnStart, so he must be set by then.
    /// </summary>
    private static void AddMechanic(Scene scene, CarServiceActivityController service)
    {
        service.mechanicBrickling = CommandedFigure.AddTo(scene, Mechanic, ServicePlan.Mechanic);
        SceneObject mechanic = service.mechanicBrickling.SceneObject;
        SnapPeg chair = Furniture.GardenChair.AddTo(scene, ServicePlan.Mechanic, turn: -20).AddPeg("Seat");
        SceneObject bin = StreetThings.Bin.AddTo(scene, ServicePlan.Dustbin);
        bin.AnswerTouch("sfx_bump", swing: 5);
        // Made under the head, so it follows each nod and turn.
        SceneObject bubble = Bubble.Make(service.mechanicBrickling.HeadTransform, new Vector3(0, -0.14f, 0.56f));
        bubble.Layer = Layers.Named("Touch");
        // Reaches beyond the ball of radius 0.3, which makes the bubble easier to hit; as a
        // trigger it pushes nothing away.
        bubble.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(0.8f), true));

        SleepyMechanic sleeper = mechanic.Add<SleepyMechanic>();
        (sleeper.chair, sleeper.snoreBubble) = (chair, bubble.Add<SnoreBubble>());
        sleeper.dustbin = bin.Find("Lid")!.Add<PromptWobble>(it => it.wobbleAxis = Vector3.UnitX);
        sleeper.snoreBubble.OnPop.Call(sleeper, static (it, _) => it.HandleBubblePopped());
        // One handler serves both sitting down and getting up; the flag tells it which.
        chair.OnItemAttach.Call(sleeper, static (it, item, _) => it.HandleChair(item, sits: true));
        chair.OnItemRemove.Call(sleeper, static (it, item, _) => it.HandleChair(item, sits: false));
        // Makes the chair a place where he can be put down again after being dragged off.
        mechanic.Get<DragAndConnectAgent>()!.AddNewPotentionalSnapPeg(chair);
        mechanic.Add<GetsWet>();
        mechanic.Add<WaterSprayEventHandler>(it =>
            it.OnWaterSpray.Call(service, static (service, point, amount) => service.HandleWaterSprayedOnMechaninc(point, amount)));
    }
}
