/*
 * Sets up the sorting half of the corner. AddTo goes through RubbishKind.All, and MakeBin makes
 * for each kind a bin, its waiting bag and the pieces of rubbish. The bins then go to one
 * BinsActivity, together with the corner's areas and its events for the end of sorting and for the
 * party. Bag and bin of a kind are tied together by the kind's own trait and event.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>A bin for each kind of rubbish, a bag before it that has not made it there yet, and the party when all is sorted.</summary>
internal static class SortingBins
{
    /// <summary>
    /// From the corner's middle to the first bin. With the spacing, the three stand at 2.5, 4.16
    /// and 5.82.
    /// </summary>
    private const float FirstBin = 2.5f;
    private const float Size = 1.2f;
    private const float Spacing = 1.66f;

    /// <summary>Where it ends when it stands open.</summary>
    private const float HighestLid = 2.1f;

    /// <summary>Where bags lie that have not made it into their bins.</summary>
    private static readonly Vector2[] Waiting = [new(-4.5f, 1.1f), new(-3.6f, 2), new(-6.2f, 1.4f)];

    public static void AddTo(RecyclingCorner corner)
    {
        Scene scene = corner.Scene;
        // Lets through rubbish of every kind; which bin a piece belongs to is told by the kind's
        // own trait.
        SceneObject onlyRubbish = scene.FilterFor(RubbishKind.Any);
        SceneObject rubbishAndPeople = scene.Carrier<OrActorFilterAdapter>(who => who.actorFilters = [onlyRubbish, scene.FilterFor(Traits.Humanoid)]);
        // The index picks both the bin's place and the bag's, so a new kind in All also needs a
        // new entry in Waiting, or this fails with an index out of range.
        List<Bin> bins = [.. RubbishKind.All.Select((kind, i) =>
            MakeBin(corner, kind, Place(corner, i), Waiting[i], rubbishAndPeople))];
        scene.Create("Sorting").Add<BinsActivity>(it =>
        {
            it.bins = bins;
            it.trashArea = corner.TrashArea;
            it.activityBounds = corner.Reach;
            it.webAttachModel = Toys.YarnLoop.Make();
            (it.junkFilterObject, it.binsCompleteSceneEvent, it.celebrationSceneEvent) = (onlyRubbish, corner.AllIsSorted, corner.Party);
            it.currentJunkSourceObject = scene.SourceOf(RubbishKind.Any);
            // A hero who can throw a line, and only while neither in the air nor dragged.
            it.heroFilterObject = scene.Carrier<TraitBasedActorFilter>(who =>
                (who.mustHaveAll, who.cannotHaveAny) = ([Traits.LineSlinger], [Traits.InAir, Traits.Dragged]));
        });

        // Whoever stands before a bin lets it pass.
        scene.FindAll<DraggedActorPeggingOfferer>(includeInactive: true)
            .ForEach(static hands => hands.holdableActorCannotHaveTraits.Add(RubbishKind.Any));
        AddParty(corner);
    }

    /// <summary>
    /// Counts from 0 at the left, in the order of RubbishKind.All.
    /// </summary>
    public static Vector3 Place(RecyclingCorner corner, int number) => corner.At(FirstBin + number * Spacing, 1.6f);

    private static Bin MakeBin(RecyclingCorner corner, RubbishKind kind, Vector3 place, Vector2 waiting, SceneObject rubbishAndPeople)
    {
        SceneObject bin = RecyclingBins.Bin(kind).AddTo(corner.Scene, place, scale: Size);
        bin.AddTouchBox(new Vector3(0, 0.65f, 0), new Vector3(RecyclingBins.Width, 1.3f, 1));
        bin.AnswerTouch("sfx_tap");
        // Base, Entrance and, below Base, Lid are found by name, so the model in RecyclingBins
        // must keep these names.
        SceneObject body = bin.Find("Base")!;
        SceneObject entrance = bin.Find("Entrance")!;
        TiptoeingBag.AddTo(corner.Scene, kind, corner.At(waiting.X, waiting.Y), bin.Transform);
        return new Bin
        {
            inputObject = bin,
            areaSourceObject = AddMouth(corner.Scene, bin, rubbishAndPeople),
            colorTrait = kind.Trait,
            trashEvent = kind.BagHasBurst,
            junkList = [.. kind.Pieces.Select(piece => Thing.Make(piece, RubbishKind.Any, kind.Trait).Get<MonoActor>()!)],
            binEntrance = entrance.Transform,
            binBase = body.Transform,
            lid = body.Find("Lid")!.Transform,
            smell = entrance.AddParticles("Smell", default, RecyclingEffects.MakeSmell),
            dust = bin.AddParticles("Dust", default, RecyclingEffects.MakeDust),
            sparklesSimple = entrance.AddParticles("All in", default, sparks => RecyclingEffects.MakeSparkle(sparks, Bright.Sun, 24)),
            sparkles_color = entrance.AddParticles("Well done", default, sparks => RecyclingEffects.MakeSparkle(sparks, kind.Color, 12)),
        };
    }

    /// <summary>Takes rubbish from a finger that comes past, and people when they are let go there.</summary>
    private static SceneObject AddMouth(Scene scene, SceneObject bin, SceneObject rubbishAndPeople)
    {
        SceneObject over = new("Over the bin", bin.Transform) { Layer = Layers.IgnoreRays };
        // Centred at half its height, so the box reaches from the bin's foot to the tip of the
        // open lid.
        BoxCollider room = over.Add<BoxCollider>(it =>
            (it.Center, it.Size, it.IsTrigger) = (new Vector3(0, HighestLid / 2, 0), new Vector3(RecyclingBins.Width, HighestLid, 1), true));
        // Two ways in over the same box. This one takes rubbish only, so a person who is merely
        // carried past isn't caught; the next one takes both, but on letting go.
        BroughtOverActorSource brought = over.Add<BroughtOverActorSource>(it =>
            (it.place, it.actorFilterObject) = (room, scene.FilterFor(RubbishKind.Any)));
        LetGoOverActorSource letGo = over.Add<LetGoOverActorSource>(it => (it.place, it.actorFilterObject) = (room, rubbishAndPeople));
        return scene.Carrier<OrActorSourceDecorator>(it => it.sources = [brought, letGo]);
    }

    /// <summary>
    /// Party is the type here, and corner.Party the event handed to it.
    /// </summary>
    private static void AddParty(RecyclingCorner corner) => Party.AddTo(corner.Scene, corner.Party).castOffScreenCivilians = false;
}
