namespace Engine.Tests;

/// <summary>Without a stage: who waits for another thread would hear what the next test logs meanwhile.</summary>
public sealed class CodebookTests
{
    /// <summary>Of what should tell how long the codes are, nothing is left.</summary>
    [Fact(Timeout = 10_000)]
    public async Task A_book_of_codes_that_is_cut_off_is_refused() => await Task.Run(static () =>
        Assert.Throws<InvalidDataException>(static () =>
        {
            var reader = new BitReader([0x42, 0x43, 0x56, 1, 0, 5, 0, 0, 1]);
            _ = new Codebook(ref reader);
        }));
}
