using AgeGate;
using Bravonauts.App;
using Quillory.Core;

namespace Bravonauts.Tests.App;

public sealed class DeepLinkTests : StageTest
{
    private readonly Gate gate = new();
    private readonly List<string> opened = [];

    public DeepLinkTests()
    {
        Stage.Get<Device>().Opener = address => opened.Add(address.AbsoluteUri);
        ServiceContainer.AddService<IAgeGateService>(gate);
        ServiceContainer.AddService<IDeepLinkSystem>(DeepLinkSystem.Instance);
    }

    /// <summary>
    /// The address is percent-encoded in the link and decoded once. What follows a bare question
    /// mark belongs to the command: from=app is not passed on, and lone, having no value, does no
    /// harm. File addresses, plain paths, unencoded addresses, a parameter given twice and an empty
    /// argument are refused before the gate is shown.
    /// </summary>
    [Theory]
    [InlineData("https%3A%2F%2Fexample.org%2Fa%3Fb%3D1", "https://example.org/a?b=1")]
    [InlineData("mailto%3Ahelp%40example.org?from=app&lone", "mailto:help@example.org")]
    [InlineData("file%3A%2F%2F%2Fusr%2Fbin%2Fsomething", null)]
    [InlineData("%2Fusr%2Fbin%2Fsomething", null)]
    [InlineData("https://example.org", null)]
    [InlineData("https%3A%2F%2Fexample.org?a=1&a=2", null)]
    [InlineData("", null)]
    public void An_address_opens_once_an_adult_has_seen_it(string argument, string? address)
    {
        // The link is set before the manager exists, as when the app is started by a link.
        Stage.Get<Device>().LaunchLink = $"bravonauts://opengatedurl/{argument}";
        Scene.Create("Links").Add<DeepLinksManager>();
        // The gate is told the decoded address as its purpose. An empty purpose means that the
        // gate was not shown.
        Assert.Equal(address ?? "", gate.Purpose);
        Assert.Empty(opened);

        // For refused links no callback was stored, so this does nothing.
        gate.Close("Success");
        Assert.Equal(address == null ? [] : [address], opened);
        // Errors logged for refused links are taken here without being checked.
        TakeErrors();
    }

    [Fact]
    public void A_letter_takes_no_files_along()
    {
        // Subject and body pass, while attach and bcc are dropped from the letter.
        Assert.True(Stage.Get<Device>().Open("mailto:help@example.org?subject=Hi&attach=/home/notes.txt&bcc=a@example.org&body=Hello"));
        Assert.Equal(["mailto:help@example.org?subject=Hi&body=Hello"], opened);
    }

    [Fact]
    public void Without_an_adult_or_a_known_command_nothing_happens()
    {
        DeepLinksManager links = Scene.Create("Links").Add<DeepLinksManager>();
        Assert.Equal("[none]", links.DeeplinkURL);
        Stage.Get<Device>().Follow("bravonauts://opengatedurl/https%3A%2F%2Fexample.org");
        gate.Close("error");
        // Command names are case-sensitive: this differs from opengatedurl by its capitals alone
        // and is reported as unknown. The two messages are the whole list, so the gate closed with
        // "error" before it logged no error.
        Stage.Get<Device>().Follow("bravonauts://OpenGatedUrl/https%3A%2F%2Fexample.org");
        Assert.Equal(
            ["Unrecognized DeepLink Command! : bravonauts://OpenGatedUrl/https%3A%2F%2Fexample.org",
                "Invalid Deep Link - check logs for more details"],
            TakeErrors());
        Assert.Empty(opened);
    }

    [Fact]
    public void Commands_can_be_added_and_replaced_but_not_confused()
    {
        IDeepLinkSystem links = DeepLinkSystem.Instance;
        Assert.True(links.RegisterDeepLinkActivator("hop", () => new Hop()));
        // Registering demands a new name and replacing demands a known one. Each refusal returns
        // false and logs one error, which makes the two counted below.
        Assert.False(links.RegisterDeepLinkActivator("hop", () => new InvalidDeepLink()));
        Assert.False(links.ReplaceDeepLinkActivator("skip", () => new Hop()));
        Assert.Equal(2, TakeErrors().Length);

        // The base is the text between the command and the question mark. Of the three parts after
        // it, the two with an equals sign count; the last has none and is dropped.
        Hop hop = Assert.IsType<Hop>(links.Parse("bravonauts://hop/far?high=2&twice=yes&lone/rest"));
        Assert.Equal(("far", "2", "yes", 2), (hop.Given.Base, hop.Given["high"], hop.Given["twice"], hop.Given.Count));
        Assert.Equal("", Assert.IsType<Hop>(links.Parse("bravonauts://hop")).Given.Base);
        Assert.True(links.ReplaceDeepLinkActivator("hop", () => new DeepLinkAppstore()));
        Assert.IsType<DeepLinkAppstore>(links.Parse("bravonauts://hop"));
    }

    /// <summary>
    /// Makes the protected Parameters visible, so that a test can see what the parser handed over.
    /// </summary>
    private sealed class Hop : DeepLink
    {
        public DeepLinksParameters Given => Parameters;

        public override void Execute() { }
    }

    /// <summary>
    /// Plays the adult: it notes the purpose, keeps the callback and answers when a test calls
    /// Close.
    /// </summary>
    private sealed class Gate : IAgeGateService
    {
        private OnAgeGateClosed? closed;

        public GateProperties Properties { get; set; }

        public string Purpose { get; private set; } = "";

        public bool ShowAgeGate(OnAgeGateClosed onGateClosed, string purpose = "")
        {
            (closed, Purpose) = (onGateClosed, purpose);
            return true;
        }

        public void Close(string answer) => closed?.Invoke(answer);
    }
}
