/*
 * Builds, carries and wrecks houses in the ThuddSmash scene and checks how the pieces hang
 * together afterwards. Each test gets a scene of its own from the constructor and picks pieces by
 * way of Foundation and Loose, which read the site's root modules anew at each use. PutOn and
 * GiveTo both go through Drag, which moves the finger on the screen, while some tests call Merge,
 * Explode or the drag handlers directly. GetAllChildren then tells what stands on what, from the
 * bottom up and without the piece it is asked about.
 */
using Bravonauts.Places.BuildingSite;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Houses out of pieces: piled up by the finger and by heroes, pulled apart, carried about and burst.</summary>
public sealed class ModuleTests : PlaceTest
{
    private readonly Scene scene;

    public ModuleTests()
    {
        scene = Stage.Scenes.Open(SceneName.ThuddSmash);

        // Nobody but the finger builds.
        Stage.Run(1);
    }

    private BuildingModuleController Site => scene.FindAll<BuildingModuleController>().Single();

    /// <summary>
    /// The leftmost fixed root. MinBy gives null when there is none, and the tests count on one
    /// being there.
    /// </summary>
    private BuildingModule Foundation =>
        Site.AllRootBuildingModules.Where(static module => module.IsFixed).MinBy(static module => module.Transform.Position.X)!;

    /// <summary>
    /// Single pieces that stand on nothing: no foundation, no roof, no ready-made house. A piece
    /// that has been merged is no longer a root and drops out, so Loose[0] may be another piece
    /// after each PutOn.
    /// </summary>
    private BuildingModule[] Loose =>
        [.. Site.AllRootBuildingModules.Where(static module => !module.IsFixed && !module.IsRoof && module.presetChildren.Count == 0)];

    [Fact]
    public void What_has_fallen_from_any_height_comes_to_rest()
    {
        for (int height = 0; height < 20; height++)
        {
            BuildingModule piece = ModuleKit.MakeStorey(0).Spawn(new Vector3(7.5f, 0.37f, -1), Quaternion.Identity).Get<BuildingModule>()!;
            Stage.Run(0.5f);
            // Twenty heights in steps of 0.01, from 0.4 to 0.59 above where the piece lay; the
            // eighth is 0.47. A piece that bounces on or jitters at just one of them is found this
            // way.
            piece.Transform.Position += new Vector3(0, 0.4f + height * 0.01f, 0);
            Stage.Run(1.7f);
            Assert.True(piece.IsAtRest);
            // Taken away so that the next one falls on the same free ground and not on this piece.
            piece.SceneObject.Destroy();
            Stage.Run(0.1f);
        }
    }

    [Fact]
    public void People_walk_round_a_piece_that_a_finger_has_put_down()
    {
        Stage.Run(5);
        MonoActor kippo = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Kippo));
        BuildingModule piece = Loose.First(static module => ScreenPlaces.TryFindTouchable(module.SceneObject, out _));
        Drag(piece, new Vector3(3, 0.4f, Site.ZPlane));
        Stage.Run(1);
        Vector3 foot = piece.Transform.Position with { Y = 0 };
        // He starts two to the left of the piece and wants to go two to the right, so the straight
        // way leads right through it.
        kippo.Transform.Position = foot - new Vector3(2, 0, 0);
        Can.GoTo.Arrive(kippo, foot + new Vector3(2, 0, 0), 0.3f).Subscribe();
        // Happens is used as a watch here: false means that he didn't come nearer than a quarter
        // of a piece's width in the whole three seconds. The next line makes sure that he got past
        // and didn't just stand still.
        Assert.False(Happens(() => Vector3.Distance(kippo.Place(), foot) < ModuleLooks.Width / 4, within: 3));
        Assert.True(kippo.Place().X > foot.X + 1);
    }

    [Fact]
    public void Pieces_snap_onto_a_foundation_and_come_off_with_all_above_them()
    {
        SendHeroesAway();
        // The expected order, noted before anything moves: what already stands on the foundation,
        // then each loose piece followed by what it carries.
        BuildingModule[] all = [.. BuildingModule.GetAllChildren(Foundation),
            .. Loose.SelectMany(static piece => (BuildingModule[])[piece, .. BuildingModule.GetAllChildren(piece)])];
        // Loose is read once at the start of the loop, so pieces that merge on the way don't upset
        // it.
        foreach (BuildingModule piece in Loose)
        {
            PutOn(piece, Foundation);
        }

        BuildingModule[] tower = [.. BuildingModule.GetAllChildren(Foundation)];
        Assert.Equal(all, tower);
        Vector3[] places = Places(tower);
        Stage.Run(5);
        // Compared exactly: in five seconds a standing tower may not creep at all.
        Assert.Equal(places, Places(tower));

        // The second one takes the others along.
        Drag(tower[1], tower[1].Transform.Position + new Vector3(4, 1, 0));
        // Only the lowest storey stays on the foundation. All from the third up must now hang on
        // the second, in the same order as before.
        Assert.Equal(tower[..1], BuildingModule.GetAllChildren(Foundation));
        Assert.Equal(tower[2..], BuildingModule.GetAllChildren(tower[1]));
        Stage.Run(2);
        Assert.InRange(tower[1].Transform.Position.Y, 0.2f, 1.1f);
    }

    [Fact]
    public void What_is_let_go_on_top_of_a_house_stays_there()
    {
        Stage.Run(12);

        // Who stands right before the house would take it, but not who stands beside it.
        MonoActor hero = scene.FindAll<MonoActor>().First(static somebody => somebody.Has(Traits.Hero));
        // Moves everybody out of the way, the hero too. He alone is fetched back to each house
        // below, 1.7 to its left.
        scene.FindAll<MonoActor>().ForEach(static somebody => somebody.Transform.Position += new Vector3(60, 0, 0));
        // Copied first, because the roots change while pieces are spawned and merged in the loop.
        foreach (BuildingModule house in Site.AllRootBuildingModules.Where(static module => module.IsFixed).ToArray())
        {
            LookAt(house.Transform.Position.X);
            hero.Transform.Position = house.Transform.Position with { X = house.Transform.Position.X - 1.7f, Y = 0 };
            BuildingModule piece = ModuleKit.MakeStorey(0).Spawn(house.Transform.Position + new Vector3(3, 0.5f, -1.4f), Quaternion.Identity)
                .Get<BuildingModule>()!;
            Stage.Run(1);
            Rect seen = ScreenPlaces.Of(house.SceneObject);
            // Lets go in the middle of the house's width and at nine tenths of its height on the
            // screen. If the house is seen from (100, 50) with a size of (200, 300), that is (200,
            // 320).
            Finger.Drag(piece.SceneObject, seen.Min + seen.Size * new Vector2(0.5f, 0.9f), 0.8f);
            Stage.Run(1);
            Assert.Contains(piece, BuildingModule.GetAllChildren(house));
        }
    }

    [Fact]
    public void What_is_set_down_on_free_ground_doesnt_hop()
    {
        float house = Foundation.Transform.Position.X;
        BuildingModule piece = ModuleKit.MakeStorey(0).Spawn(new Vector3(house + 3, 0.4f, Site.ZPlane), Quaternion.Identity).Get<BuildingModule>()!;
        LookAt(house);
        Stage.Run(1);
        // From three on the right of the house to three on its left, so the piece is led past the
        // house and must not stay with it.
        Finger.Down(piece).MoveTo(scene.Container.Require<Camera>("main").WorldToScreen(new Vector3(house - 3, 0, Site.ZPlane)).XY(), 0.8f).Up();
        // Looks almost at once after letting go, for a hop would be over after a longer wait.
        Stage.Run(0.05f);
        Assert.False(piece.Merged);
        Assert.InRange(piece.Transform.Position.Y, 0, 0.6f);
    }

    [Fact]
    public void Nothing_stands_on_a_roof()
    {
        BuildingModule roof = Site.AllRootBuildingModules.Single(static module => module.IsRoof);
        PutOn(Loose[0], Foundation);
        PutOn(roof, Foundation);
        // Not the piece from above: that one is merged and has left Loose, so this is the next
        // one.
        BuildingModule late = Loose[0];
        PutOn(late, Foundation);
        // The roof has to be the last child still, and the late piece must neither be merged nor
        // hang high in the air.
        Assert.Equal(roof, BuildingModule.GetAllChildren(Foundation)[^1]);
        Assert.False(late.Merged);
        Stage.Run(4);
        Assert.InRange(late.Transform.Position.Y, 0, 4);
    }

    [Fact]
    public void A_house_that_came_in_one_piece_is_carried_as_a_whole_and_bursts_into_its_pieces()
    {
        BuildingModule house = Site.AllRootBuildingModules.Single(static module => module.presetChildren.Count > 0);
        BuildingModule[] pieces = [house, .. BuildingModule.GetAllChildren(house)];
        Assert.Equal(4, pieces.Length);

        // A finger at its roof.
        PointerData finger = new(0) { Position = new Vector2(400, 500) };
        // The handlers of the topmost piece are called directly, without looking for a spot on the
        // screen. The pull at the roof has to lift the lowest piece too, with the order of the
        // others unchanged.
        TouchInputComponent roof = pieces[^1].Get<TouchInputComponent>()!;
        ((IBeginDragHandler)roof).OnBeginDrag(finger);
        finger.Position += new Vector2(0, 200);
        ((IDragHandler)roof).OnDrag(finger);
        Stage.Run(0.2f);
        Assert.InRange(house.Transform.Position.Y, 1, 5);
        Assert.Equal(pieces[1..], BuildingModule.GetAllChildren(house));
        ((IEndDragHandler)roof).OnEndDrag(finger);
        Stage.Run(2);

        // Only the second piece is hit, from just in front of it, and still all four have to come
        // apart.
        pieces[1].Explode(pieces[1].Transform.Position - new Vector3(0, 0, 0.5f));
        Assert.All(pieces, static piece => Assert.False(piece.Merged));
    }

    /// <summary>Higher than the picture: heroes throw also where no finger reaches.</summary>
    [Fact]
    public void A_tower_of_thirty_stands_still_and_falls_when_it_is_hit()
    {
        // Who tries to lift it lets it hop.
        scene.FindAll<ClumsyConstructionCrewActivity>().Single().clumsyCrew.Clear();
        BuildingModule ground = Loose[0];
        // Starts at 1 because the ground piece is the first of the thirty.
        for (int i = 1; i < 30; i++)
        {
            BuildingModule piece = ModuleKit.MakeStorey(i).Spawn(new Vector3(8, 0.5f, -1), Quaternion.Identity).Get<BuildingModule>()!;
            Stage.Run(0.1f);
            // Merge is called on the lowest piece each time, and the new one joins the tower above
            // it. Instantaneous, so the next one needn't wait for a flight.
            ground.Merge(piece, instantaneous: true);
        }

        Stage.Run(3);
        BuildingModule[] tower = [ground, .. BuildingModule.GetAllChildren(ground)];
        Assert.Equal(30, tower.Length);
        // Thirty pieces end between 21 and 23, which is about 0.73 for each. Pieces that sank into
        // one another or left gaps would miss this range.
        Assert.InRange(ground.TopTarget.Transform.Position.Y, 21, 23);
        Vector3[] places = Places(tower);
        Stage.Run(60);

        // Only the sideways drift counts, at most 0.05 in a minute; height is left out by XZ.
        Assert.All(places.Zip(Places(tower)), static pair => Assert.InRange(Vector2.Distance(pair.First.XZ(), pair.Second.XZ()), 0, 0.05f));

        tower[1].Explode(tower[1].Transform.Position - new Vector3(0, 0, 0.6f));
        // A piece that has been destroyed counts as fallen, so Exists is asked before its position
        // is read.
        Assert.True(Happens(() => tower.All(static module => !module.Exists() || module.Transform.Position.Y < 4), within: 8), "All have come down.");
        Stage.Run(3);

        // Somebody may just be throwing one back onto a house.
        Assert.True(Happens(() => tower.All(static module => !module.Exists() || module.Transform.Position.Y is > 0.2f and < 6), within: 2));
        // Without this the tower could pass by vanishing, as the checks above let destroyed pieces
        // through.
        Assert.True(tower.Count(static module => module.Exists()) > 10, "Most can be used again.");
    }

    [Fact]
    public void A_hero_carries_a_piece_and_throws_it_onto_the_nearest_house_or_onto_the_one_that_is_tapped()
    {
        MonoActor kippo = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Kippo));
        // The rightmost house, picked so that the tap and not nearness decides where the piece
        // goes.
        BuildingModule far = Site.AllRootBuildingModules.Where(static module => module.IsFixed).MaxBy(static module => module.Transform.Position.X)!;
        BuildingModule[] pieces = Loose;
        GiveTo(kippo, pieces[0]);
        Assert.True(pieces[0].IsInHand);
        Finger.Tap(far);
        Assert.True(Happens(() => BuildingModule.GetAllChildren(far).Contains(pieces[0]), within: 4));
        Assert.False(kippo.Has(Traits.HoldingPlinth));

        Stage.Run(3);
        GiveTo(kippo, pieces[1]);
        // A tap on the hero himself names no house, so he has to choose one; it is enough that the
        // piece ends up merged.
        Finger.Tap(kippo);
        Assert.True(Happens(() => pieces[1].Merged, within: 4));
    }

    [Fact]
    public void A_hero_takes_a_piece_that_the_finger_brings_to_his_hands_while_it_still_holds_on()
    {
        MonoActor kippo = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Kippo));
        Camera camera = scene.Container.Require<Camera>("main");
        BuildingModule piece = Loose[0];
        Finger.Down(piece).MoveTo(camera.WorldToScreen(kippo.Place("drag") - new Vector3(0, 0.2f, 0)).XY(), 0.3f);
        // Asked before Finger.Up: the hero must take the piece while the finger is still down.
        Assert.True(piece.IsInHand);
        Finger.Up();
    }

    [Fact]
    public void While_a_hero_aims_no_finger_takes_the_piece_from_him()
    {
        MonoActor kippo = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Kippo));
        Stage.Run(5);
        BuildingModule piece = Loose[0];
        GiveTo(kippo, piece);
        // The tap makes him aim. The drag that follows comes before he has thrown, and neither may
        // it take the piece away nor leave him or the piece stuck afterwards.
        Finger.Tap(kippo);
        Drag(piece, new Vector3(3, 2, -2));
        Stage.Run(2);
        Assert.True(piece.Merged, "He has thrown it onto a house all the same.");
        Assert.True(piece.IsDraggable);
        Assert.True(kippo.Has(Traits.Idle));
    }

    [Fact]
    public void Who_sits_down_with_a_piece_gives_it_up_and_has_free_hands_again()
    {
        MonoActor kippo = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Kippo));
        BuildingModule piece = Loose[0];
        GiveTo(kippo, piece);
        ComposablePeggedActivity seats = scene.FindAll<GetIntoDiggerActivity>().Single().seats!;
        // Frees the first seat, so that the hero can be put there whoever had it.
        seats.snapPegs[0].UnpegActor();
        seats.Put(kippo, seats.snapPegs[0]);
        // Sitting down alone doesn't take the piece from him. It leaves his hand when the drag
        // begins below, and the trait that marks full hands has to go with it.
        Assert.True(piece.IsInHand);

        // As a finger that pulls at it.
        PointerData finger = new(0);
        ((IBeginDragHandler)piece.Get<TouchInputComponent>()!).OnBeginDrag(finger);
        Assert.False(piece.IsInHand);
        Assert.False(kippo.Has(Traits.HoldingPlinth));
    }

    /// <summary>With a finger that builds all the time, lorries bring more for ever.</summary>
    [Fact]
    public void When_there_are_too_many_pieces_the_oldest_that_nobody_sees_make_room()
    {
        scene.FindAll<DunegritFightController>().Single().Destroy();
        ModuleDeliveryTrucks lorries = scene.FindAll<ModuleDeliveryTrucks>().Single();
        // The limit is what is there now, so the twelve pieces added below are all too many when
        // the next lorry is asked for.
        lorries.mostModules = Site.GetAllBuildingModules().Count;
        // Noted before the tower grows. These have to survive the clearing, whatever their age.
        BuildingModule[] seen = [.. Site.GetAllBuildingModules().Where(static module => module.IsPartiallyVisible())];
        BuildingModule tower = Loose[0];
        for (int i = 0; i < 12; i++)
        {
            BuildingModule piece = ModuleKit.MakeStorey(i).Spawn(new Vector3(8, 0.5f, -1), Quaternion.Identity).Get<BuildingModule>()!;
            Stage.Run(0.1f);
            tower.Merge(piece, instantaneous: true);
        }

        scene.Container.Require<ISceneEventsController>().OneShot(SiteEvents.RequestModules);
        Stage.Run(0.5f);
        Assert.True(lorries.IsBusy);
        Assert.All(seen, static module => Assert.True(module.Exists()));
        // Of the twelve added pieces at least one has to go, but three or more must stay.
        Assert.InRange(BuildingModule.GetAllChildren(tower).Count, 3, 11);
        // When pieces are taken out, the tower's top target must be that of the piece which is now
        // the highest, or the next one would be put in the wrong place.
        Assert.Equal(BuildingModule.GetAllChildren(tower)[^1].TopTarget, tower.TopTarget);
    }

    [Fact]
    public void What_a_blast_throws_off_a_lorry_can_be_taken_like_the_rest_of_its_load()
    {
        scene.FindAll<DunegritFightController>().Single().Destroy();
        BuildingModule[] before = [.. Site.GetAllBuildingModules()];
        scene.Container.Require<ISceneEventsController>().OneShot(SiteEvents.RequestModules);
        Stage.Run(1);
        // The load is what is on the site now and wasn't before the request.
        BuildingModule[] load = [.. Site.GetAllBuildingModules().Except(before)];
        Lorry lorry = scene.FindAll<ModuleDeliveryTrucks>().Single().truckPrefab!.Get<Lorry>()!;
        // Waits until the bed is nearly open, so that the blast comes in the middle of unloading.
        // Afterwards each piece of the load has to be draggable or gone, not just the one that was
        // hit.
        Assert.True(Happens(() => lorry.loadingBedOpenProgress > 0.9f, within: 20));
        load[0].Explode(load[0].Transform.Position);
        Assert.True(Happens(() => load.All(static piece => !piece.Exists() || piece.IsDraggable), within: 20));
    }

    [Fact]
    public void What_a_lorry_tips_slides_off_behind_it()
    {
        // Inactive ones are included, because a lorry that isn't on its way may be switched off.
        Lorry lorry = scene.FindAll<Lorry>(includeInactive: true)[0];
        // No time passes before the check, so setting the progress must tilt the bed at once.
        lorry.loadingBedOpenProgress = 1;
        Assert.True(lorry.trunks[0].Position.Y < lorry.trunks[^1].Position.Y - 0.3f);
    }

    [Fact]
    public void When_all_pieces_are_used_a_lorry_brings_two_more()
    {
        // No lorry comes while the villain is about.
        scene.FindAll<DunegritFightController>().Single().Destroy();
        SendHeroesAway();
        int before = CountPieces();
        // The roof comes last, since nothing can be put on top of it. The array is made before the
        // first piece merges and the roots change.
        foreach (BuildingModule piece in Loose.Concat(Site.AllRootBuildingModules.Where(static module => module.IsRoof)).ToArray())
        {
            PutOn(piece, Foundation);
        }

        Assert.True(Happens(() => Site.AllRootBuildingModules.Count(static module => !module.IsFixed && module.IsDraggable) == 2, within: 25));
        // Time enough for a further lorry to show itself; the count below would then be more than
        // two higher.
        Stage.Run(15);
        Assert.Equal(before + 2, CountPieces());

        // Counts only what lies left of SitePlaces.Building, so pieces further right change
        // neither number.
        int CountPieces() => Site.GetAllBuildingModules().Count(static module => module.Transform.Position.X < SitePlaces.Building.X);
    }

    [Fact]
    public void What_lies_behind_a_house_comes_out()
    {
        BuildingModule piece = Loose[0];
        // Sets the piece 2.2 deeper than the house. It has come out when its Z is smaller than the
        // house's.
        piece.Transform.Position = Foundation.Transform.Position + new Vector3(0, 0.4f, 2.2f);
        Assert.True(Happens(() => piece.Transform.Position.Z < Foundation.Transform.Position.Z, within: 8));
    }

    [Fact]
    public void What_lies_where_a_lorry_unloads_hops_aside_in_time()
    {
        scene.FindAll<DunegritFightController>().Single().Destroy();
        BuildingModule inTheWay = Loose.MinBy(static piece => MathF.Abs(piece.Transform.Position.X))!;
        Vector3 place = inTheWay.Transform.Position;
        scene.Container.Require<ISceneEventsController>().OneShot(SiteEvents.RequestModules);
        // Moving by more than 1 isn't enough: the piece must also be draggable again, so the hop
        // has to be over within the seven seconds.
        Assert.True(Happens(() => Vector3.Distance(inTheWay.Transform.Position, place) > 1 && inTheWay.IsDraggable, within: 7),
            "The lorry backs into it.");
        Stage.Run(12);
        // Loose is read anew here, so single pieces that the lorry has just brought are checked
        // too. An upward part of 0.9 allows a tilt of about 26 degrees.
        Assert.All(Loose, static piece => Assert.True(piece.Transform.Up.Y > 0.9f, $"{piece} lies on another one."));
    }

    /// <summary>They would take what is led past them.</summary>
    private void SendHeroesAway() => scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Hero)).ToList()
        .ForEach(static hero => hero.Transform.Position += new Vector3(60, 0, 0));

    /// <summary>
    /// Brings the piece to 0.6 below the hero's "drag" place and leaves him half a second to take
    /// it. Whether he did is for the caller to check.
    /// </summary>
    private void GiveTo(MonoActor hero, BuildingModule piece)
    {
        Drag(piece, hero.Place("drag") - new Vector3(0, 0.6f, 0));
        Stage.Run(0.5f);
    }

    private static Vector3[] Places(BuildingModule[] modules) => Array.ConvertAll(modules, static module => module.Transform.Position);

    private void PutOn(BuildingModule piece, BuildingModule tower)
    {
        Vector3 top = tower.TopTarget.Transform.Position;
        // Moves the piece so that its bottom target meets the top target of the tower. With the
        // top at height 3, the piece at 0.4 and its bottom at 0, the piece goes to 3.4.
        Drag(piece, top + piece.Transform.Position - piece.BottomTarget.Transform.Position);
        Stage.Run(1);
    }

    /// <summary>To where the picture shows this place.</summary>
    private void Drag(BuildingModule piece, Vector3 to)
    {
        Camera camera = scene.Container.Require<Camera>("main");
        Finger.Down(piece);
        // The finger may touch the piece away from its origin, and this offset is kept to the end.
        // With a grip of (10, -5) and a goal at (400, 300) the finger goes to (410, 295), and the
        // origin arrives at the goal.
        Vector2 grip = Finger.Position - camera.WorldToScreen(piece.Transform.Position).XY();
        Finger.MoveTo(camera.WorldToScreen(to).XY() + grip, 0.6f).Up();
        Stage.Run(0.5f);
    }
}
