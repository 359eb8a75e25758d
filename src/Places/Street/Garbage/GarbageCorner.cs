/*
 * Builds the rubbish corner of the street and hands the finished pieces to one
 * GarbageSortingActivityController. AddTo is the way in: it makes the lorry, then the mats, then
 * the bins, because a bin must know the pegs of both the mats and the lorry. Bins and bags share
 * MakeThing, which gives them collider, obstacle, wobble and drag agent; AddBin and MakeBag then
 * add their own script and pass the agent's events to it. Bins go into the scene, while the one
 * bag made here only serves the controller as prefab.
 */
using Bravonauts.Content.Figures.Parts;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Where rubbish is sorted.</summary>
internal static class GarbageCorner
{
    /// <summary>
    /// Holds as many colours as GarbagePlan.Bins has places, three and three; keep both in step
    /// when a bin is added.
    /// </summary>
    private static readonly Color[] Palette = [Bright.Cherry, Bright.Sun, Bright.Sky];

    private static readonly Figure RubbishMan =
        People.Adult("Rubbish man", Hats.Peaked(Bright.Tangerine, Bright.Sun), Bright.Tangerine, Bright.Ink,
            Extras.Stripe(Bright.Spark) + Extras.Moustache(Bright.Chocolate)) with
        { Skin = Skins.Honey };

    public static StreetCorner AddTo(Scene scene, Starbrave hero)
    {
        GarbageTruck truck = GarbageVehicles.AddTruck(scene);
        // Mats and bins both follow the order of GarbagePlan.Bins, so homes[i] is the mat under
        // bins[i].
        SnapPeg[] homes = [.. GarbagePlan.Bins.Select(place => AddHome(scene, place))];
        // Each bin gets the pegs of all mats and of the lorry, four in all, so it may snap to a
        // mat other than the one it starts on.
        GarbageBin[] bins = [.. GarbagePlan.Bins.Select(place => AddBin(scene, place, [.. homes, truck.SnapPeg]))];
        GarbageSortingActivityController sorting = scene.Create("Garbage").Add<GarbageSortingActivityController>(it =>
        {
            (it.starbrave, it.garbageBagPrefab, it.rubbishManPrefab) = (hero, MakeBag(), CommandedFigure.Make<Civilian>(RubbishMan));
            (it.garbageBins, it.binDefaultPegs, it.colorPalette) = (bins, homes, Palette);
            (it.bulldozer, it.garbageTruck) = (GarbageVehicles.AddBulldozer(scene), truck);
            it.safeSpotRef = GarbagePlan.Mark(scene, "Out of the way", GarbagePlan.HerosPlace);
            it.rubbishManSafeSpotRef = GarbagePlan.Mark(scene, "Rubbish man's spot", GarbagePlan.RubbishMansPlace);
        });
        AddHut(scene);
        return new StreetCorner(StreetCorner.AddView(scene, StreetPlan.Garbage), sorting);
    }

    private static void AddHut(Scene scene)
    {
        SceneObject hut = GarbageLook.Hut.AddTo(scene, GarbagePlan.Hut, turn: -8);
        hut.AnswerTouch("sfx_knock");
        hut.Add<Animator>(it => it.controller = GarbageMoves.Vane);
        // The name must match the part in GarbageLook.Hut. The box hangs on the fish itself, so it
        // turns with the vane, and a touch there squeaks instead of knocking.
        SceneObject fish = hut.Find("Fish")!;
        fish.AddTouchBox(default, new Vector3(1.8f, 0.8f, 0.5f));
        fish.AnswerTouch("sfx_squeak", swing: 30);
    }

    private static SnapPeg AddHome(Scene scene, Vector3 place)
    {
        SceneObject mat = GarbageLook.Mat.AddTo(scene, place);
        return mat.Add<SnapPeg>();
    }

    private static GarbageBin AddBin(Scene scene, Vector3 place, SnapPeg[] pegs)
    {
        // The pegs only become candidates for snapping here; nothing in this method attaches the
        // bin to its mat.
        SceneObject made = MakeThing("Street bin", GarbageLook.Bin, GarbageLook.BinSize, pegs, out ArrivesSoftly look);
        made.Transform.Position = place;
        SceneObject body = look.SceneObject.Find("Body")!;
        GarbageLook.AddPaint(body);

        // Hands take it from behind, so that it looks ahead with whoever carries it.
        Transform back = new SceneObject("Hold", made.Transform, new Vector3(0, 0.5f, 0.4f)).Transform;
        back.LocalEulerAngles = new Vector3(0, 180, 0);
        made.Get<DragAndConnectAgent>()!.holdingRefTransform = back;

        // Each blinks in its own time.
        made.Add<Animator>(it => (it.controller, it.speed) = (GarbageMoves.Bin, 1 + 0.04f * (place.X - StreetPlan.Garbage.Middle)));
        GarbageBin bin = made.Add<GarbageBin>(it =>
        {
            (it.look, it.lidTransform, it.bagsSpacing) = (look, body.Find("Lid")!.Transform, 0.035f);
            // Mouth and the point above it are children of the body, so they follow when a clip
            // stretches or tips it. The upper one, at 1.3, lies clear of the bin's height of 0.98.
            it.snapPeg = new SceneObject("Mouth", body.Transform, new Vector3(0, 0.26f, 0)).Add<SnapPeg>(peg =>
                (peg.altParent, peg.SnappingDistance) = (new SceneObject("Over mouth", body.Transform, new Vector3(0, 1.3f, -0.1f)).Transform, 0.1f));
        });
        DragAndConnectAgent agent = made.Get<DragAndConnectAgent>()!;
        // The bin is passed along as an argument, which lets the lambdas be static and capture
        // nothing. It has to exist first, so the events are joined after Add.
        agent.onPointerClick.Call(bin, static (it, data) => it.OnPointerClick(data));
        agent.onDragBegin.Call(bin, static (it, data) => it.OnDragBegin(data));
        agent.onDragUpdate.Call(bin, static (it, place, turn, data) => it.OnDragUpdate(place, turn, data));
        agent.onDragEnd.Call(bin, static (it, data) => it.OnDragEnd(data));
        agent.onAttachedToPeg.Call(bin, static (it, peg) => it.OnAttachedToPeg(peg));
        agent.onRemovedFromPeg.Call(bin, static (it, peg) => it.OnRemovedFromPeg(peg));
        // Joins the scene last, when scripts, pegs and events are all in place.
        scene.Add(made);
        return bin;
    }

    private static SceneObject MakeBag()
    {
        SceneObject made = MakeThing("Rubbish bag", GarbageLook.Bag, GarbageLook.BagSize, [], out ArrivesSoftly look);
        made.Get<DragAndConnectAgent>()!.holdingRefTransform = new SceneObject("Hold", made.Transform, new Vector3(0, 0.3f, -0.2f)).Transform;
        made.AnswerTouch("sfx_street_bag_rustles");
        // Single throws unless the bag has exactly one painted part, so a second part called
        // "Paint" in GarbageLook.Bag would break this line.
        GarbageBag bag = made.Add<GarbageBag>(it => (it.look, it.zorbelBrickMaterial) = (look, GarbageLook.AddPaint(made).Single()));
        DragAndConnectAgent agent = made.Get<DragAndConnectAgent>()!;
        agent.onPointerClick.Call(bag, static (it, data) => it.OnPointerClick(data));
        agent.onDragBegin.Call(bag, static (it, data) => it.OnDragBegin(data));
        agent.onDragUpdate.Call(bag, static (it, place, turn, data) => it.OnDragUpdate(place, turn, data));
        agent.onDragEnd.Call(bag, static (it, data) => it.OnDragEnd(data));
        agent.onAttachedToPeg.Call(bag, static (it, peg) => it.OnAttachedToPeg(peg));
        agent.onRemovedFromPeg.Call(bag, static (it, peg) => it.OnRemovedFromPeg(peg));
        return made;
    }

    /// <summary>Something to drag and to carry that wobbles when it wants to be noticed.</summary>
    private static SceneObject MakeThing(string name, Model model, Vector3 size, SnapPeg[] pegs, out ArrivesSoftly look)
    {
        var made = new SceneObject(name) { Layer = Layers.Named("Actors") };
        // The origin lies on the ground, so the box is raised by half its height: a bin 0.98 high
        // gets its centre at 0.49.
        made.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, size.Y / 2, 0), size));
        made.Add<NavObstacle>(it => (it.radius, it.height) = (size.X / 2, size.Y));
        made.Add<PromptWobble>(it => it.wobbleAngleAmount = 24);
        made.Add<DragAndConnectAgent>(agent =>
        {
            (agent.dragPlanePoint, agent.dragRotation) = (new Vector3(0, 0, PlaySetServices.DragPlane), Vector3.Zero);
            agent.dynamicDragOffsetAndRotation = true;
            agent.potentionalSnapPegs.AddRange(pegs);
        });
        look = new SceneObject("Look", made.Transform).Add<ArrivesSoftly>();
        // The clips in GarbageMoves and the search in AddBin look for "Body", so the model's root
        // must bear that name. It sits below Look, which leaves ArrivesSoftly a transform apart
        // from the one the clips move.
        model.Make(look.Transform).Name = "Body";
        return made;
    }
}
