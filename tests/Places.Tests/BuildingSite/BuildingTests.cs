/*
 * Brings houses down by taps or by swinging somebody through them, and waits for what the crew
 * does next. A fallen house loses its pieces and another building takes its place, so Pieces
 * searches the scene on each call, and a test that compares keeps the earlier array.
 */
using Bravonauts.Places.BuildingSite;

namespace Bravonauts.Places.Tests;

/// <summary>The house that comes down under a finger, and the crew that builds another one.</summary>
public sealed class BuildingTests : PlaceTest
{
    private readonly Scene scene;

    public BuildingTests()
    {
        scene = Stage.Scenes.Open(SceneName.ThuddSmash);
        Stage.Run(1);
    }

    private PhysicsBuildingPiece[] Pieces => [.. scene.FindAll<PhysicsBuildingPiece>()];

    [Fact]
    public void Twenty_houses_come_down_and_each_time_another_one_is_built()
    {
        HashSet<string> seen = [];
        string last = "";
        for (int house = 0; house < 20; house++)
        {
            string now = scene.FindAll<DestructableBuilding>().Single().SceneObject.Name;
            Assert.NotEqual(last, now);
            seen.Add(last = now);
            KnockDown();
            // While no building stands the result is null and the waiting goes on. Two at once
            // make SingleOrDefault throw, so the old one must be gone before the next is there.
            Assert.True(Happens(() => scene.FindAll<DestructableBuilding>().SingleOrDefault()?.SceneObject.Name is { } next && next != now,
                within: 60), $"{now}, number {house + 1}, is followed by another one.");
            Stage.Run(2);
        }

        // Twenty houses have to show at least nine different names.
        Assert.True(seen.Count > 8);
    }

    [Theory]
    [InlineData(-2.6f)]
    [InlineData(6)]
    public void Who_is_swung_through_a_house_from_before_or_behind_it_does_not_shove_it_away_but_brings_it_down(float z)
    {
        LookAt(SitePlaces.Building.X);
        PhysicsBuildingPiece[] pieces = Pieces;
        float depth = pieces[0].PiecePosition.Z;
        MonoActor thudd = scene.FindAll<MonoActor>().Single(static actor => actor.Has(Traits.Thudd));
        thudd.Transform.Position = SitePlaces.Building + new Vector3(4, 0, z);
        Stage.Run(0.5f);
        Finger.Down(thudd);
        float farthest = 0;
        // Ends early as soon as pieces vanish, for then the average would no longer be of the same
        // house.
        for (int swing = 0; swing < 20 && Pieces.Length == pieces.Length; swing++)
        {
            // How far the pieces have moved in depth on average, taken before each swing. A house
            // that is shoved away as a whole would show here.
            farthest = pieces.Average(static piece => piece.PiecePosition.Z) - depth;
            Finger.MoveTo(Spot.Viewport(swing % 2 == 0 ? 0.35f : 0.65f, 0.42f), 1);
        }

        Finger.Up();
        Assert.InRange(farthest, -1, 1);
        Assert.True(Happens(() => Pieces.Length < pieces.Length, within: 5), "Its bricks vanish once it has come down.");
    }

    [Fact]
    public void A_house_that_nobody_touches_stands_still()
    {
        Stage.Run(2);
        Vector3[] places = Array.ConvertAll(Pieces, static piece => piece.PiecePosition);
        Stage.Run(60);
        // Pieces are paired by index, so both searches have to give them in the same order.
        Assert.All(places.Zip(Pieces), static pair => Assert.InRange(Vector3.Distance(pair.First, pair.Second.PiecePosition), 0, 0.02f));
    }

    [Fact]
    public void The_crew_brings_the_next_house_in_its_hands()
    {
        // Some may carry something from the start, so only an increase counts.
        int tools = scene.FindAll<MonoActor>().Count(Carries);
        KnockDown();
        Assert.True(Happens(() => scene.FindAll<MonoActor>().Count(Carries) > tools, within: 40));

        static bool Carries(MonoActor somebody) =>
            somebody.GetActorComponent<IActorPropHandler>()?.AllPegs.Any(static peg => peg.PeggedProps.Value != null) == true;
    }

    /// <summary>Where it is highest, as long as it takes.</summary>
    private void KnockDown()
    {
        PhysicsBuildingPiece[] pieces = Pieces;
        // Stops once any of the first pieces is gone or inactive, or after 14 taps. The array is
        // taken once so that such a loss can be seen.
        for (int taps = 0; taps < 14 && pieces.All(static piece => piece.Exists() && piece.SceneObject.ActiveInHierarchy); taps++)
        {
            // The fourth highest piece, chosen anew for each tap because the order changes as the
            // house falls; there must be at least four.
            pieces.OrderByDescending(static piece => piece.PiecePosition.Y).ElementAt(3)
                .Get<TouchInputComponent>()!.ForcePointerClick(new PointerData(0));
            Stage.Run(0.7f);
        }
    }
}
