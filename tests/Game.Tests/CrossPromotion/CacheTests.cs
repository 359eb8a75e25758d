/*
 * Checks caches that keep converted objects in memory, once over a layer of files and once alone.
 * The first test follows one key through writing, reading, overwriting and broken data and asks
 * both layers. The second shows that a destroyed scene object no longer counts as found.
 */
using Quillory.Caches;

namespace Bravonauts.Tests.CrossPromotion;

public sealed class CacheTests : StageTest
{
    [Fact]
    public void What_is_written_anew_is_converted_anew_and_broken_data_forgotten()
    {
        // Neither the folder nor its parent exists yet. Pruning and reading have to cope with that
        // and must not create them.
        string folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName(), "below");
        FileSystemDataCache<string> files = BaseCaches.FileSystem<string>(folder);
        // The first byte is the length of the text, so [2] becomes "xx"; 0 stands for data that
        // can't be converted and gives null.
        ICache<string, byte[], string> cache = files.AddInMemoryLayer(static (byte[] data) => data[0] == 0 ? null : new string('x', data[0]));
        cache.Prune(0);
        Assert.False(cache.TryGet("a", out _) || Directory.Exists(folder));

        cache.Add("a", [2]);
        Assert.True(cache.TryGet("a", out string? first));
        Assert.True(cache.TryGet("a", out string? second));
        // The same instance, so the second read came from memory without converting again.
        Assert.Same(first, second);
        cache.Add("a", [3]);
        Assert.True(cache.TryGet("a", out string? changed));
        Assert.Equal("xxx", changed);

        cache.Add("a", [0]);
        // The order matters: the first question finds the data broken and drops it, and only then
        // are the files asked.
        Assert.False(cache.TryGet("a", out _) || files.TryGet("a", out _));
        Directory.Delete(Path.GetDirectoryName(folder)!, recursive: true);
    }

    [Fact]
    public void Destroyed_objects_are_forgotten()
    {
        var cache = new InMemoryObjectCache<SceneObject, string>();
        SceneObject ball = Scene.Create("Ball");
        cache.Add("ball", ball);
        cache.Prune(1);
        Assert.True(cache.TryGet("ball", out SceneObject? found) && found == ball);
        ball.Destroy();
        Assert.False(cache.TryGet("ball", out _));
    }
}
