using Bravonauts.Content.Figures.Parts;
using Bravonauts.Content.Modelling;
using Bravonauts.Content;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Where cars are washed and charged.</summary>
internal static class CarServiceCorner
{
    private static readonly Model Station = new("Car service", make =>
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Rod(new Vector3(side * 3.4f, 0, 0.9f), new Vector3(side * 3.4f, 3.5f, 0.9f), 0.13f, Bright.White);
            make.Can(0.3f, 0.24f, new Vector3(side * 3.4f, 0, 0.9f), StreetLook.Terracotta);
            make.Obstacle(new Vector3(0.4f, 3.5f, 0.4f), new Vector3(side * 3.4f, 0, 0.9f));
        }

        make.Block(new Vector3(8.2f, 0.5f, 2.6f), new Vector3(0, 3.4f, 0.6f), StreetLook.Forest, round: 0.2f);
        make.Block(new Vector3(8.3f, 0.16f, 2.7f), new Vector3(0, 3.57f, 0.6f), StreetLook.Cream, round: 0.07f);

        // Soap bubbles and a plug say what one gets here.
        foreach ((float x, float y, float size) in (ReadOnlySpan<(float, float, float)>)[(-2.5f, 4.35f, 0.42f), (-1.85f, 4.1f, 0.25f), (-2f, 4.72f, 0.18f)])
        {
            make.Ball(size, new Vector3(x, y, 0.4f), Color.FromHex("A8E2F0"), low: Color.FromHex("6CC4E4"));
            make.Ball(size * 0.25f, new Vector3(x - size * 0.35f, y + size * 0.4f, 0.4f - size * 0.8f), Bright.White);
        }

        make.Cutout([new(0.1f, 0.62f), new(-0.42f, -0.08f), new(-0.06f, -0.08f), new(-0.16f, -0.62f), new(0.42f, 0.14f), new(0.06f, 0.14f)], 0.2f, new Vector3(2.2f, 4.5f, 0.2f), Bright.Sun, round: 0.06f);
    });

    /// <summary>Painted on the ground.</summary>
    private static readonly Model ParkingBay = new("Parking bay", make =>
    {
        make.Finish = Finish.Dull;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Sheet(at => new Vector3((at.X - 0.5f) * 6, 0.005f, (at.Y - 0.5f) * 3.4f), 1, 1, Color.FromHex("C9A79C"));
        foreach ((Vector3 at, Vector3 size) in (ReadOnlySpan<(Vector3, Vector3)>)[(new(0, 0.01f, -1.6f), new(5.8f, 0, 0.1f)), (new(0, 0.01f, 1.6f), new(5.8f, 0, 0.1f)), (new(-2.85f, 0.01f, 0), new(0.1f, 0, 3.2f)), (new(2.85f, 0.01f, 0), new(0.1f, 0, 3.2f))])
        {
            make.Sheet(share => at + size * new Vector3(share.X - 0.5f, 0, share.Y - 0.5f), 1, 1, StreetLook.Cream);
        }
    });

    private static readonly Model Bubble = new("Snore bubble", make =>
    {
        make.Finish = Finish.Glass;
        make.IsOffGround = true;
        make.Ball(0.3f, default, Bright.Sky);
        make.Finish = Finish.Glowing;
        make.Ball(new Vector3(0.05f, 0.07f, 0.03f), new Vector3(-0.11f, 0.14f, 0.23f), Bright.White);
    });

    private static readonly Figure Mechanic = People.Adult("Mechanic", Hairs.Short(Bright.Toffee), StreetLook.Forest, StreetLook.Forest, Extras.Moustache(Bright.Toffee));

    public static StreetCorner AddTo(Scene scene, Starbrave hero)
    {
        StreetRoom room = StreetPlan.CarService;
        Station.AddTo(scene, room.At(0, 1)).AnswerTouch("sfx_bubbles", Particles.Sparkle, new Vector3(-2.5f, 4.4f, 0));
        ParkingBay.AddTo(scene, ServicePlan.ParkingSpot, turn: ServicePlan.ParkedTurn - 90);
        CarServiceActivityController service = scene.Create("CarService").Add<CarServiceActivityController>(it =>
        {
            it.starbrave = hero;
            (it.brush, it.waterHoseGun, it.chargerGun) = (ServiceTools.AddBrush(scene, ServicePlan.Bucket), ServiceTools.AddHose(scene, ServicePlan.HoseStand), ServiceTools.AddCharger(scene, ServicePlan.ChargerStand));
            it.carPrefabs = ServicedCars.Make();
            (it.carParkingSpotRef, it.carSpawningRef, it.carDriveAwayRef) = (ServicePlan.AddSpot(scene), ServicePlan.AddWayIn(scene), ServicePlan.AddWayOut(scene));
            it.safeSpotRef_Starbrave = ServicePlan.Mark(scene, "Safe spot", ServicePlan.HerosPlace);
            it.safeSpotRef_Civilian = ServicePlan.Mark(scene, "Driver's spot", ServicePlan.DriversPlace);
        });
        service.Transform.Position = ServicePlan.ParkingSpot;
        service.sudsSound = service.SceneObject.Add<SudsSound>(it =>
            it.aSourceBubbleSpawnLoop = service.SceneObject.Add<AudioSource>(sound => (sound.clip, sound.loop) = (GameSounds.ClipOf("Rides", "wheel_loop"), true)));
        AddMechanic(scene, service);
        return new StreetCorner(StreetCorner.AddView(scene, room), service);
    }

    private static void AddMechanic(Scene scene, CarServiceActivityController service)
    {
        Civilian mechanic = CommandedFigure.AddTo(scene, Mechanic, ServicePlan.Mechanic);
        SceneObject chair = Furniture.GardenChair.AddTo(scene, ServicePlan.Mechanic);
        service.mechanicBrickling = mechanic;
        service.chair = chair.AddPeg("Seat");
        service.chair.OnItemAttach.Call(service, static (it, item, _) => it.HandleChair(item, sits: true));
        service.chair.OnItemRemove.Call(service, static (it, item, _) => it.HandleChair(item, sits: false));
        mechanic.Get<DragAndConnectAgent>()!.AddNewPotentionalSnapPeg(service.chair);
        mechanic.SceneObject.Add<GetsWet>();
        mechanic.SceneObject.Add<WaterSprayEventHandler>(it => it.OnWaterSpray.Call(service, static (service, point, amount) => service.HandleWaterSprayedOnMechaninc(point, amount)));

        SceneObject bubble = Bubble.Make(mechanic.HeadTransform, new Vector3(0.08f, -0.1f, 0.62f));
        bubble.Layer = Layers.Named("Touch");
        bubble.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(0.8f), true));
        service.snoreBubble = bubble.Add<SnoreBubble>(it => it.OnPop.Call(service, static (service, _) => service.HandleBubblePopped()));

        SceneObject bin = StreetThings.Bin.AddTo(scene, ServicePlan.Dustbin);
        bin.AnswerTouch("sfx_bump", swing: 5);
        service.dustbin = bin.Find("Lid")!.Add<PromptWobble>(it => it.wobbleAxis = Vector3.UnitX);
    }
}
