/*
 * Draws 200 people for the number 1 and compares nothing but their sizes.
 */
namespace Bravonauts.Content.Tests.Figures;

public sealed class PassersbyTests
{
    [Fact]
    public void Neighbours_are_never_built_alike_and_the_same_number_brings_the_same_people()
    {
        float[] sizes = [.. new Passersby(1).Next(200).Select(static person => person.Size)];
        // Zip pairs each person with the next one, which makes 199 pairs.
        Assert.DoesNotContain(sizes.Zip(sizes.Skip(1)), static pair => pair.First == pair.Second);
        Assert.Equal(8, sizes.Distinct().Count());
        Assert.Equal(sizes, new Passersby(1).Next(200).Select(static person => person.Size));
    }
}
