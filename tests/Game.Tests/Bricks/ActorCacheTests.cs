/*
 * Checks how a cache with room for three parked actors hands them out, turns them away and
 * empties. Actors lie in stacks by name, and Park fills these before a test acts on them. xUnit
 * makes a new instance of the class for each test case, so the cache starts empty every time.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Casting;
using Bravonauts.Tests.Casting;

namespace Bravonauts.Tests.Bricks;

public sealed class ActorCacheTests : CastingTest
{
    private readonly ActorCache cache = new(3);

    [Fact]
    public void The_one_that_was_parked_last_comes_back_first()
    {
        MonoActor[] cats = [.. Park("cat", "cat")];
        Assert.True(cache.TryGetCachedActor("cat", out IActor? first));
        Assert.Same(cats[1], first);
        Assert.True(cache.TryGetCachedActor("cat", out _));
        Assert.False(cache.TryGetCachedActor("cat", out _));
        Assert.False(cache.Contains("cat"));
        Assert.Equal(0, cache.TotalCachedActors);
    }

    [Theory]
    [InlineData("cat cat dog", "dog", "cat")]    // the largest stack gives way
    [InlineData("cat cat dog", "cat", null)]     // … unless it is the newcomer's own
    [InlineData("cat dog cow", "owl", "cat")]    // of equal ones the first
    public void When_it_is_full_one_has_to_go(string parked, string newcomer, string? evicted)
    {
        Park(parked.Split(' '));
        MonoActor added = AddActor(newcomer, default);
        IActor? gone = cache.TryAddToCache(newcomer, added);
        // A null in the row means that the newcomer itself is handed back: a cat that comes to two
        // cats and a dog is turned away.
        Assert.Equal(evicted ?? newcomer, gone?.Name);
        Assert.Equal(evicted == null, gone == added);
        Assert.Equal(3, cache.TotalCachedActors);
    }

    [Fact]
    public void It_is_emptied_from_the_largest_stack_down_and_never_below_nothing()
    {
        Park("dog", "cat", "cat");
        // A cat goes first, from the stack of two; then both stacks hold one, and the dog's, begun
        // earlier, is next.
        Assert.Equal(["cat", "dog"], cache.Remove(2).Select(actor => actor.Name));
        Assert.Equal(["cat"], cache.Remove(5).Select(actor => actor.Name));
        Assert.Equal(0, cache.TotalCachedActors);
    }

    private List<MonoActor> Park(params string[] names)
    {
        List<MonoActor> parked = [.. names.Select(name => AddActor(name, default))];
        // A null answer means that nobody had to go, so this helper works only while there is
        // room.
        Assert.All(parked, actor => Assert.Null(cache.TryAddToCache(actor.Name, actor)));
        return parked;
    }
}
