/*
 * Does random things to a heap of up to 40 colliders and bodies, one choice and one Stage.Step per
 * round, then checks that the remaining positions are finite and that a newly made box still falls
 * and comes to rest. The seed fixes the whole sequence of choices, so adding, removing or
 * reordering a random call changes the run for each seed.
 */
using System.Numerics;

namespace Engine.Tests.Physics;

public sealed class RestlessTests : StageTest
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_is_done_to_a_heap_of_things_the_physics_goes_on(int seed)
    {
        var random = new Random(seed);
        Scene.Create("Ground").Add<BoxCollider>(box => box.Size = new Vector3(40, 1, 40));
        List<SceneObject> things = [];
        Vector3 Anywhere() => new((random.NextSingle() - 0.5f) * 6, random.NextSingle() * 4 + 1, (random.NextSingle() - 0.5f) * 6);
        for (int i = 0; i < 1500; i++)
        {
            // At most one thing is made per round, so destroyed things are replaced one at a time.
            if (things.Count < 40)
            {
                SceneObject made = Scene.Create("Thing", Anywhere());
                made.Add(random.Next(3) switch { 0 => typeof(BoxCollider), 1 => typeof(SphereCollider), _ => typeof(CapsuleCollider) });
                made.Add<Body>(body => body.isKinematic = random.Next(3) == 0);
                things.Add(made);
            }

            SceneObject thing = things[random.Next(things.Count)];
            SceneObject other = things[random.Next(things.Count)];
            // A choice whose guard fails does nothing in that round. The guard on 3 keeps a thing
            // from being hung below its own descendant, and 5 scales to 0, 0.5 or 1.
            switch (random.Next(12))
            {
                case 0: thing.SetActive(!thing.ActiveSelf); break;
                case 1: thing.Get<Collider>()!.Enabled ^= true; break;
                case 2: thing.Get<Collider>()!.IsTrigger ^= true; break;
                case 3 when !other.Transform.IsBelow(thing.Transform): thing.Transform.SetParent(other.Transform); break;
                case 4: thing.Transform.SetParent(null); break;
                case 5: thing.Transform.LocalScale = new Vector3(random.Next(3) * 0.5f); break;
                case 6 when thing.Get<Body>() is { } body: body.isKinematic ^= true; break;
                case 7 when thing.Get<Body>() is { } body: body.Destroy(); break;
                case 8 when thing.Get<Body>() is null: thing.Add<Body>(); break;
                case 9 when thing.Get<Body>() is { } body: body.MoveTo(Anywhere()); break;
                case 10 when thing.Get<Body>() is { } body: body.AddForceAt(Anywhere() * 50, Anywhere(), ForceMode.Impulse); break;
                case 11: thing.Destroy(); break;
            }

            things.RemoveAll(gone => gone.IsDestroyed);
            Stage.Step();
        }

        foreach (SceneObject thing in things)
        {
            Vector3 place = thing.Transform.Position;
            // The sum is finite only if all three parts are, since infinity and NaN carry through
            // an addition.
            Assert.True(float.IsFinite(place.X + place.Y + place.Z), $"{thing} is at {place}");
        }

        SceneObject last = Scene.Create("Last", new Vector3(15, 3, 15));
        last.Add<BoxCollider>();
        last.Add<Body>();
        Stage.Run(2);
        // The ground's top is at 0.5, and half the height of the box adds the other 0.5.
        Assert.Equal(1, last.Transform.Position.Y, 1);
    }
}
