using System.Numerics;
using Bravonauts.Casting;

namespace Bravonauts.Places.Tests;

/// <summary>What a finger lets go goes to what the picture shows there. <c>./rehearse SCENE --drops</c> tries every place of a scene.</summary>
public sealed class DropTests : PlaceTest
{
    /// <summary>From the lower left to the upper right of what the picture shows of the table.</summary>
    [Theory]
    [InlineData(SceneName.KippoladAtHome_indoor, "Cookie", "Snack table", 0.9f, 0.3f)]
    [InlineData(SceneName.KippoladAtHome_indoor, "Cookie", "Snack table", 0.5f, 1)]
    [InlineData(SceneName.KippoladAtHome_outdoor, "Star ball", "Toy box", 0.5f, 0.5f)]
    public void What_is_let_go_over_a_table_lies_on_it(SceneName place, string thing, string name, float right, float up)
    {
        Open(place);
        SceneObject table = Here.Find(name)!;
        MonoActor item = Here.FindAll<MonoActor>().First(actor => actor.Name.StartsWith(thing, StringComparison.Ordinal));
        BringNear(item, table.Transform.Position);
        Rect seen = ScreenPlaces.Of(table.GetInChildren<Renderer>()!.Bounds, Here.Container.Require<Camera>("main"));
        Finger.Drag(item, seen.Min + seen.Size * new Vector2(right, up), 0.8f);
        Stage.Run(0.3f);
        Assert.True(item.Transform.IsBelow(table.Transform), $"{item} is at {item.Transform.Position}");
    }

    /// <summary>From the middle of the table to the right, where she stands.</summary>
    [Theory]
    [InlineData(0.3f, false)]
    [InlineData(1.7f, true)]
    public void Who_stands_beside_a_table_gets_only_what_is_let_go_before_her(float right, bool isForHer)
    {
        Open(SceneName.KippoladAtHome_indoor);
        Vector3 table = Here.Find("Snack table")!.Transform.Position;
        MonoActor cookie = Here.FindAll<MonoActor>().First(static actor => actor.Name.StartsWith("Cookie", StringComparison.Ordinal));
        BringNear(cookie, table);
        MonoActor twirlo = Here.FindAll<MonoActor>().First(static actor => actor.Name.StartsWith("Twirlo", StringComparison.Ordinal));
        BringNear(twirlo, table);
        twirlo.Transform.Position = table with { X = table.X + 1.7f, Z = table.Z - 0.4f };
        Stage.Run(0.1f);
        Finger.Drag(cookie, OnScreen(new Vector3(table.X + right, 1, table.Z - 0.4f)), 1.5f);
        Stage.Run(0.3f);
        Assert.Equal(isForHer, twirlo.Holds(cookie));
    }

    private void Open(SceneName place)
    {
        Stage.Scenes.Open(place);

        // Most places greet the child first.
        Stage.Run(12);
    }

    /// <summary>Free on the ground, with the place in the picture.</summary>
    private void BringNear(MonoActor actor, Vector3 place)
    {
        LookAt(place.X);
        ICastingService casting = Here.Container.Require<ICastingService>();
        casting.Free(actor, casting.GetActorOwnerStream(actor).Value);
        Stage.Run(0.1f);
        actor.Transform.Position = new Vector3(place.X - 3, 0, -0.5f);
        Stage.Run(0.5f);
    }

    private Vector2 OnScreen(Vector3 place) => Here.Container.Require<Camera>("main").WorldToScreen(place).XY();
}
