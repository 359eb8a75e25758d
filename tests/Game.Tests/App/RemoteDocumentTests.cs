/*
 * Checks remote settings: fetching an XML document, typing its values, keeping a copy on disk and
 * using that copy in the next run. Server takes the place of the network and notes each request.
 * Start ships a configuration with the address and then lets RemoteConfigFactory build the source,
 * which works while the stage plays; tests therefore wait with PlayUntil. The last test needs no
 * server and edits the copy beneath S3RemoteConfigEditor.
 */
using System.Net;
using System.Net.Http.Headers;
using Bravonauts.App;
using Bravonauts.Library;

namespace Bravonauts.Tests.App;

public sealed class RemoteDocumentTests : AppTest
{
    private readonly Server server = new();

    public RemoteDocumentTests()
    {
        Stage.Get<Web>().Handler = server;
        Stage.Get<Device>().Reachability = Reachability.LocalNetwork;
    }

    /// <summary>
    /// The downloaded document's place on disk. Its presence shows that a download was accepted.
    /// </summary>
    private string Copy => Path.Combine(Stage.Get<Folders>().Data, "app.remoteconfig.xml");

    [Fact]
    public void Values_are_typed_and_kept_for_the_next_run()
    {
        // A value's form decides its type: 3 is an int, 1.5 a float, True a bool. The "from" value
        // holds the time, then year, month and day with a two-digit year. An entry without a Name
        // is passed over.
        server.Document = """
            <Vars>
              <ConfigVar Name="lives" Value="3" /><ConfigVar Name="speed" Value="1.5" /><ConfigVar Name="isOn" Value="True" />
              <ConfigVar Name="from" Value="18:30;26:12:24" /><ConfigVar Name="greeting" Value="hi" /><ConfigVar Value="nobody's" /><Other Name="x" Value="1" />
            </Vars>
            """;
        IRemoteConfig source = Start("https://example.org/settings/");
        PlayUntil(() => File.Exists(Copy));
        // HEAD asks for the document's version first; with no copy yet, GET follows.
        Assert.Equal(["HEAD", "GET"], server.Asked.Select(asked => asked.Method.Method));
        Assert.Equal("https://example.org/settings/org.bravonauts.app.staging.remoteconfig/app.remoteconfig.xml",
            server.Asked[0].RequestUri!.AbsoluteUri);
        Assert.Equal((3, 1.5f, true, new DateTime(2026, 12, 24, 18, 30, 0), "hi"),
            (Get<int>("lives"), Get<float>("speed"), Get<bool>("isOn"), Get<DateTime>("from"), Get<string>("greeting")));
        // A value is given out under its own type: lives is an int and is not turned into text.
        Assert.False(source.TryGetValue("lives", out string? _));
        Assert.False(source.TryGetValue("x", out int _));

        // Ends the first run, so that the next source has to start from the copy on disk.
        S3RemoteConfig.Instance.SceneObject.DestroyNow();
        server.Asked.Clear();
        source = Start("https://example.org/settings/");
        PlayUntil(() => server.Asked.Count > 0);
        // Leaves time for a GET that should not come: the ETag is unchanged, so the copy is still
        // good.
        Stage.Run(0.5f);
        Assert.Equal("HEAD", Assert.Single(server.Asked).Method.Method);
        Assert.Equal(3, Get<int>("lives"));

        // Throws for a missing key, so that a default value can't pass for a found one.
        T? Get<T>(string key) => source.TryGetValue(key, out T? value) ? value : throw new KeyNotFoundException(key);
    }

    /// <summary>
    /// An address without HTTPS or an empty one is refused before a request. A name given twice or
    /// a document cut short is noticed after both HEAD and GET, hence the 2.
    /// </summary>
    [Theory]
    [InlineData("http://example.org", "<Vars />", 0)]
    [InlineData("", "<Vars />", 0)]
    [InlineData("https://example.org", """<Vars><ConfigVar Name="a" Value="1" /><ConfigVar Name="a" Value="2" /></Vars>""", 2)]
    [InlineData("https://example.org", "<Vars><ConfigVar", 2)]
    public void Unsafe_addresses_are_not_asked_and_broken_documents_not_kept(string address, string document, int requests)
    {
        server.Document = document;
        IRemoteConfig source = Start(address);
        // Where no request is expected, the logged message is the sign that the source has
        // decided.
        PlayUntil(() => server.Asked.Count == requests && Messages.Exists(message => message.Level > LogLevel.Info));
        Stage.Run(0.2f);
        Assert.Equal(requests, server.Asked.Count);
        Assert.False(File.Exists(Copy) || source.TryGetValue("a", out int _));
        // No requests give 0 errors and two give 1: a broken document is an error, a refused
        // address is not.
        Assert.Equal(requests / 2, TakeErrors().Length);
    }

    [Fact]
    public void A_developer_changes_the_local_copy_of_the_running_app()
    {
        File.WriteAllText(Copy, """<Vars><ConfigVar Name="lives" Value="3" /></Vars>""");
        // Makes the copy a minute old, so that the later write has a clearly different time even
        // where file times are coarse.
        File.SetLastWriteTimeUtc(Copy, DateTime.UtcNow.AddMinutes(-1));
        Ship("Data/Config/AppConfig.xml", "<Configuration />");
        IRemoteConfig source = Scene.Create("Settings").Add<S3RemoteConfigEditor>();
        Stage.Run(3);
        Assert.True(source.TryGetValue("lives", out int lives) && lives == 3);
        File.WriteAllText(Copy, """<Vars><ConfigVar Name="lives" Value="9" /></Vars>""");
        // Long enough for the editor's source to look at the file again.
        Stage.Run(2.5f);
        Assert.True(source.TryGetValue("lives", out lives) && lives == 9);
        // The reload is logged at error level, so it has to be taken here.
        Assert.Equal(["Local remote config file changed, reloading..."], TakeErrors());
    }

    private IRemoteConfig Start(string address)
    {
        Ship("Data/Config/AppConfig.xml", $"""<Configuration><Meta Key="App.RemoteConfigUrl" Value="{address}" /></Configuration>""");
        return RemoteConfigFactory.Create("staging");
    }

    private sealed class Server : HttpMessageHandler
    {
        public string Document { get; set; } = "";

        public List<HttpRequestMessage> Asked { get; } = [];

        /// <summary>
        /// HEAD gets the same ETag as GET but an empty body. The version stays the same even if
        /// Document changes.
        /// </summary>
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Asked.Add(request);
            return Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK)
            {
                Content = new StringContent(request.Method == HttpMethod.Get ? Document : ""),
                Headers = { ETag = new EntityTagHeaderValue("\"v1\"") },
            });
        }
    }
}
