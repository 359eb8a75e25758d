/*
 * Builds the pieces of road for the stops: a camp, a concert and three playgrounds. Each public
 * stop method hands Make a function that furnishes the piece, the playgrounds by way of
 * Playground, which adds bystanders. Make lays the road, puts it on the inactive shelf, adds the
 * parking places, furnishes it, and last gives the guest filter to all seats and tents found on
 * it. Shelf, filter and bystanders are shared by all stops of one RoadStops. The paths made in
 * AddParking are later driven by StoppedVehicleIdleActivity, which relies on their order and
 * direction.
 */
using Bravonauts.Rides;

namespace Bravonauts.Places.RoadTrip;

/// <summary>
/// The pieces of road at which the heroes get off: parking places at the left, and behind the road room to play. They are put together
/// where nobody sees them, and copied when one comes.
/// </summary>
internal sealed class RoadStops
{
    /// <summary>One for each motorbike, the farther the more to the left: so all are seen, and their riders between them.</summary>
    public static readonly Vector3[] Parking = [new(-4.4f, 0, 9.9f), new(-6, 0, 11.3f), new(-7.6f, 0, 12.7f)];

    /// <summary>Where riders land, from their motorbikes.</summary>
    public static readonly Vector3 BesideMotorbike = new(3, 0, -0.5f);

    private readonly Scene scene;
    private readonly SceneObject shelf;
    private readonly SceneObject guests;
    /// <summary>
    /// Made once and handed as the same list to the spawner of each playground, so a change to it
    /// changes them all.
    /// </summary>
    private readonly List<MonoActor> bystanders =
        [.. new[] { People.Baker, People.Gardener, People.Neighbour, People.Pip, People.Tilla, People.Momo }
            .Select(static figure => CastFigure.Make(figure).Get<MonoActor>()!)];

    public RoadStops(Scene scene)
    {
        this.scene = scene;
        shelf = scene.Create("Stops to come");
        // Whatever lies on the shelf is inactive with it. Searches through a piece therefore have
        // to ask for inactive objects too, or they find nothing.
        shelf.SetActive(false);
        guests = scene.Carrier<StopGuestActorFilter>();
    }

    /// <summary>Nothing grows where one plays.</summary>
    public static bool IsFree(Vector2 at) => at.Y > 15.6f || at.Y < 0;

    /// <summary>A tent for each hero, a fire, and music.</summary>
    public SceneObject Camp(RoadLandscape land, int seed) => Make(land, seed, piece =>
    {
        // The middle tent stands half a unit farther back: (0.5, 14.1), (3.5, 14.6) and (6.5,
        // 14.1) in x and z, turned by 6, -1 and -8. Each takes its colours from Tents by number,
        // so there can't be more tents than rows there.
        TentActivity[] tents = [.. Enumerable.Range(0, 3)
            .Select(i => Tent.AddTo(scene, new Vector3(0.5f + i * 3, 0, 14.1f + i % 2 * 0.5f).Turned(6 - i * 7), Tents[i]))];
        foreach (TentActivity tent in tents)
        {
            tent.traitsToAdd.Add(Traits.Waiting);
            Put(piece, tent.SceneObject, new Vector3(2.4f, 2, 2));
        }

        piece.Add<OverarchingPoabTentsActivity>(it => it.tentActivities.AddRange(tents));
        Put(piece, Campfire.AddTo(scene, new Vector3(2.7f, 0, 10.7f)), new Vector3(1.6f, 1, 1.4f));
        SceneObject music = MusicBox.AddTo(scene, new Vector3(6.3f, 0, 11.4f).Turned(-14));
        MusicBox.InviteDancers(music);
        Put(piece, music, new Vector3(1.4f, 1, 0.8f));
        // Only works after the music box has been put onto the piece, since it is looked for below
        // it.
        piece.Add<PoabBoomboxController>(it => it.boomBox = piece.GetInChildren<BoomBox>(includeInactive: true));
        // One log on each side of the campfire at 2.7, both 1.8 away from it and turned in
        // opposite directions.
        foreach (float x in (ReadOnlySpan<float>)[0.9f, 4.5f])
        {
            SceneObject log = Log.AddTo(scene, new Vector3(x, 0, 11.2f), x < 2 ? 24 : -24);
            log.AddSeat(Traits.Sitting);
            Put(piece, log, new Vector3(1.5f, 1, 0.6f));
        }
    });

    /// <summary>The stage. A tap on it leads to the concert.</summary>
    public SceneObject Concert(RoadLandscape land, int seed) => Make(land, seed, static piece =>
        Put(piece, ConcertVisit.PutStage(piece, new Vector3(1.4f, 0, 18.4f)), new Vector3(20, 4, 19)), isFree: static at => at.Y > 24);

    /// <summary>Something to eat, and a tower to build.</summary>
    public SceneObject PicnicStop(RoadLandscape land, int seed) => Playground(land, seed, piece =>
    {
        AddPicnic(piece);
        AddTower(piece, new Vector3(5.3f, 0, 12.6f));
    });

    /// <summary>Something to swing on, and something to sleep on.</summary>
    public SceneObject SwingStop(RoadLandscape land, int seed) => Playground(land, seed, piece =>
    {
        AddSwing(piece, new Vector3(4.9f, 0, 13.6f));
        AddHammock(piece, new Vector3(0.9f, 0, 13.2f));
    });

    /// <summary>A slide, and something to eat.</summary>
    public SceneObject SlideStop(RoadLandscape land, int seed) => Playground(land, seed, piece =>
    {
        AddSlide(piece, new Vector3(3.4f, 0, 13.8f));

        // Before the tower: farther left riders who get off would hide it.
        AddSnacks(piece, new Vector3(1.6f, 0, 12.4f));
    });

    /// <summary>
    /// What the picnic, swing and slide stops have in common: their own toys, and two places for
    /// bystanders. Camp and concert go straight to Make and have none.
    /// </summary>
    private SceneObject Playground(RoadLandscape land, int seed, Action<SceneObject> furnish) => Make(land, seed, piece =>
    {
        furnish(piece);
        AddBystanders(piece, new Vector3(2.9f, 0, 11.3f), new Vector3(6.6f, 0, 9.9f));
    });

    private void AddBystanders(SceneObject piece, params ReadOnlySpan<Vector3> places)
    {
        // The places come as a span, which the lambda below could not capture; the list can be
        // handed on.
        List<Transform> points = [];
        foreach (Vector3 place in places)
        {
            points.Add(new SceneObject("Somebody", piece.Transform, place).Transform);
        }

        piece.Add<POABRandomActorSpawner>(it => (it.spawnPoints, it.parentModule, it.actorPrefabs) = (points, piece.Transform, bystanders));
    }

    private void AddPicnic(SceneObject piece)
    {
        SceneObject table = Furniture.PicnicTable.AddTo(scene, new Vector3(1.2f, 0, 12.8f), 4);
        table.AddSeat(Traits.Sitting);
        table.Serve(Thing.Make(Food.Melon, Traits.Food, Traits.Fruit), Thing.Make(Food.Sandwich, Traits.Food),
            Thing.Make(Food.Lemonade, Traits.Drink, Traits.BeverageFull));
        Put(piece, table, new Vector3(3.1f, 1, 2.3f));
    }

    private void AddTower(SceneObject piece, Vector3 place)
    {
        // Unlike the other toys, the tower doesn't become part of the piece. It stays on the shelf
        // as a template, and the piece only carries an empty place with a requester that points to
        // it.
        SceneObject tower = StackingTower.AddTo(scene, default(Vector3), RoadLook.Colors);
        tower.Transform.SetParent(shelf.Transform);
        new SceneObject("Place for a toy", piece.Transform, place).Add<ByoRequester>(it => it.template = tower);
    }

    /// <summary>
    /// AddTo gives back something that hangs below the swing's topmost object. The parent is what
    /// has to move onto the piece, or it would stay behind in the scene.
    /// </summary>
    private void AddSwing(SceneObject piece, Vector3 place) =>
        Put(piece, Swing.AddTo(scene, place.Turned(-6), RoadLook.Colors).Transform.Parent!.SceneObject, new Vector3(2.6f, 1, 1.8f));

    private void AddHammock(SceneObject piece, Vector3 place)
    {
        SceneObject hammock = Furniture.Hammock.AddTo(scene, place, 6);
        hammock.AddSeat(Traits.Sleeping, spots: "Bed");
        Put(piece, hammock, new Vector3(3.2f, 1, 1));
    }

    /// <summary>
    /// The parent is moved here as with the swing. The room is left at zero, so Put adds no
    /// obstacle and the slide doesn't block the way.
    /// </summary>
    private void AddSlide(SceneObject piece, Vector3 place) =>
        Put(piece, Slide.AddTo(scene, place, RoadLook.Colors).SceneObject.Transform.Parent!.SceneObject, default);

    private void AddSnacks(SceneObject piece, Vector3 place)
    {
        SceneObject table = Furniture.SnackTable.AddTo(scene, place);
        // The box reaches from the ground to 0.7: its middle is at 0.35, half its height.
        table.AddTouchBox(new Vector3(0, 0.35f, 0), new Vector3(1.5f, 0.7f, 0.5f));
        table.AnswerTouch("sfx_knock");
        table.Serve(Thing.Make(Food.Cookie, Traits.Food), Thing.Make(Food.Juice, Traits.Drink, Traits.BeverageFull),
            Thing.Make(Food.Cupcake, Traits.Food, Traits.Cupcake));
        Put(piece, table, new Vector3(1.5f, 1, 1.5f));
    }

    /// <summary>
    /// One row for each tent of the camp, from left to right.
    /// </summary>
    private static readonly RideColors[] Tents =
    [
        new(RoadLook.Rust, RoadLook.Cream, RoadLook.Canyon, Bright.Sun, RoadLook.Cream),
        new(RoadLook.Turquoise, RoadLook.Cream, Bright.Teal, Bright.White, RoadLook.Turquoise),
        new(RoadLook.Cactus, RoadLook.Cream, Bright.Lime, RoadLook.Cactus, RoadLook.Cream),
    ];

    private static readonly Model Log = new("Log to sit on", make =>
    {
        make.Finish = Finish.Dull;
        make.Can(0.3f, 1.6f, new Vector3(0.8f, 0.28f, 0), Calm.Bark, new Vector3(0, 0, 90), 0.05f);
        foreach (int side in (int[])[-1, 1])
        {
            // The light discs at the two ends. They lie along the log like the bark, and the extra
            // 0.02 is half their thickness, so each is centred on its end and stands out a little.
            make.Can(0.24f, 0.04f, new Vector3(side * 0.8f + 0.02f, 0.28f, 0), Calm.LightPlank, new Vector3(0, 0, 90), 0.01f);
        }

        make.Spot("Seat", new Vector3(-0.05f, 0.52f, 0));
    });

    /// <summary>
    /// Every stop goes through here. The order matters: furnish must run before the filters are
    /// handed out, because only seats and tents already on the piece get one.
    /// </summary>
    private SceneObject Make(RoadLandscape land, int seed, Action<SceneObject> furnish, Func<Vector2, bool>? isFree = null)
    {
        // Without a rule of its own a stop uses IsFree, which keeps the depth from 0 to 15.6 bare.
        // The concert brings a stricter one: there, things grow only beyond 24.
        SceneObject piece = RoadPieces.Make(land, seed, isFree ?? IsFree);
        piece.Transform.SetParent(shelf.Transform);
        AddParking(piece);
        furnish(piece);
        // The filter lets people in only while the road stands still. A seat added to the piece
        // after this line would go without it.
        piece.GetAllInChildren<ComposablePeggedActivity>(includeInactive: true).ForEach(seats => seats.optionalGoToActorFilter = guests);
        piece.GetAllInChildren<TentActivity>(includeInactive: true).ForEach(tent => tent.actorFilterObject = guests);
        return piece;
    }

    /// <param name="room">Nobody walks through it. All that lies on a piece of road is no part of the ground.</param>
    public static void Put(SceneObject piece, SceneObject toy, Vector3 room)
    {
        toy.Transform.SetParent(piece.Transform);
        // A room of zero means no obstacle.
        if (room != default)
        {
            // The obstacle hangs below the toy, so it moves and turns with it and is copied along
            // with the piece.
            new SceneObject("Way round", toy.Transform).Add<NavObstacle>(it => (it.shape, it.size, it.carves) = (NavObstacleShape.Box, room, true));
        }
    }

    /// <summary>Out of the lanes, past each other and in line with the road.</summary>
    public static void AddParking(SceneObject piece)
    {
        // Makes one path for each parking place. Vehicles and paths are later paired until one
        // side runs out, so a motorbike more than there are places in Parking would get no path.
        piece.Add<StopPathData>(it => it.stopPaths = [.. Parking.Select((place, i) =>
        {
            // Lanes at depths 2, 3.5 and 5. They must rise in the same order as the parking
            // places: paths are sorted by the depth of their first point and given to the vehicles
            // sorted by theirs, so nobody crosses another. The first one runs through (-16.4, 2),
            // (-11.6, 2.4), (-8, 8.3), (-5.8, 9.7) and (-4.4, 9.9) in x and z. X has to grow from
            // point to point, because a vehicle drops the points that are not ahead of it.
            float lane = 2 + i * 1.5f;
            return new LocalPath
            {
                pathPoints =
                [
                    Point(new Vector3(place.X - 12, 0, lane)),
                    Point(new Vector3(place.X - 7.2f, 0, lane + 0.4f)),
                    Point(new Vector3(place.X - 3.6f, 0, place.Z - 1.6f)),
                    Point(new Vector3(place.X - 1.4f, 0, place.Z - 0.2f)),
                    Point(place),
                ],
            };
        })]);

        // Directly below the piece and not deeper: LocalPath reads only the local position of each
        // point and takes it as seen from the piece.
        Transform Point(Vector3 at) => new SceneObject("Way to park", piece.Transform, at).Transform;
    }
}
