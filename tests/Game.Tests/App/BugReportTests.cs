/*
 * Sends the app's log to a support server and checks which answer comes back, then checks the log
 * file itself. The constructor puts Support in place of the network and stops the clock at
 * 15:04:05, so that log lines can be matched exactly. Start writes the settings and brings up the
 * services, and Report subscribes to the stream and plays on until there is an outcome.
 * FileSystemLog.Instance holds the file open, so tests that read or alter the file close its
 * stream first.
 */
using System.IO.Compression;
using System.Net;
using Bravonauts.App;
using Bravonauts.Library;
using R3;

namespace Bravonauts.Tests.App;

public sealed class BugReportTests : AppTest
{
    private readonly Support support = new();
    private string outcome = "";

    public BugReportTests()
    {
        Stage.Get<Web>().Handler = support;
        Stage.Get<Device>().Reachability = Reachability.LocalNetwork;
        Stage.Get<Device>().Clock = static () => new DateTime(2030, 1, 2, 15, 4, 5);
    }

    private string LogFile => Path.Combine(Stage.Get<Folders>().Data, "Log.txt");

    [Fact]
    public void The_log_goes_to_the_support_and_goes_on()
    {
        BugReportService service = Start("""{ "Common.Support.FileSystemLog.Enabled": true }""");
        // The log must shorten the user's home folder to "~", as the check of the unpacked text
        // shows.
        Log.Info($"hello {Environment.GetFolderPath(Environment.SpecialFolder.UserProfile)}/toys");
        Assert.Equal("Success", Report(service));
        Assert.Equal("https://help.example/filesys/Anna_1&Sandbox", support.Address);
        Assert.Contains("name=file; filename=file-org.bravonauts.app.zip", support.Body);
        Assert.Contains("Content-Type: application/zip", support.Body);
        Assert.Contains("\n15:04:05 [INFO] - hello ~/toys\n", support.Unpacked);
        Assert.DoesNotContain(Stage.Get<Folders>().Data, support.Unpacked);
        Assert.DoesNotContain(Stage.Get<Folders>().Shipped, support.Unpacked);
        // Only the log and the two files written by Start may remain, so nothing packed for
        // sending is left behind in the data folder.
        Assert.Equal(["Log.txt", "remote-values.json", "uuid.txt"], Directory.GetFiles(Stage.Get<Folders>().Data).Select(Path.GetFileName).Order());

        Log.Warning("and more");
        // The middle of the pattern lets through whatever was logged during the report. What
        // counts is that the earlier line is still there: sending does not empty the log.
        Assert.Matches(@"\n15:04:05 \[INFO\] - hello ~/toys\n(.*\n)*15:04:05 \[WARNING\] - and more\n$", ReadLog());
        Stage.Get<Device>().Quit();
        Log.Info("too late");
        // Quit deletes the log, and the line that comes too late must not create it again.
        Assert.False(File.Exists(LogFile));
    }

    [Fact]
    public void Whoever_works_on_the_parents_pages_gets_an_answer_without_a_support()
    {
        List<BugReportResult> answers = [];
        Scene.Create("Mock").Add<EditorMockBugReportService>().BugReportStream().Subscribe(answers.Add);
        // The two runs enclose the moment of the answer: it comes after 1.9 and by 2.1.
        Stage.Run(1.9f);
        Assert.Empty(answers);
        Stage.Run(0.2f);
        Assert.Equal([BugReportResult.Success], answers);
    }

    [Theory]
    [InlineData(HttpStatusCode.Found)]
    [InlineData(HttpStatusCode.NotFound)]
    [InlineData(HttpStatusCode.InternalServerError)]
    [InlineData(null)]
    public void Only_a_log_that_was_taken_counts_as_sent(HttpStatusCode? answer)
    {
        // Null makes Support throw, as a lost connection would. A redirect counts as a failure
        // too, not only the error codes.
        support.Answer = answer;
        Assert.Equal("Internet Error", Report(Start("{}")));
    }

    [Theory]
    [InlineData(true, "Success")]
    [InlineData(false, "Internet Error")]
    public void The_log_travels_only_to_a_server_that_can_prove_its_name(bool canProve, string expected)
    {
        using var server = new LocalServer();
        Stage.Get<Web>().Handler = canProve ? server.Visitor : null;
        Assert.Equal(expected, Report(Start("{}", host: server.Host)));
        // Without proof not even the request line may arrive, since it holds the identifier.
        Assert.Equal(canProve ? "POST /filesys/Anna_1&Sandbox HTTP/1.1" : "", server.Asked);
    }

    [Theory]
    [InlineData("""{ "Common.Support.FileSystemLog.Enabled": false }""", "Anna_1", "help.example", "Failure")]
    [InlineData("{}", "", "help.example", "Failure")]
    [InlineData("{}", "../admin?x=", "help.example", "Failure")]
    [InlineData("{}", "Anna_1", "", "Failure")]
    [InlineData("{}", "unknown", "help.example", "Invalid UUID")]
    [InlineData("{}", "Anna_1", "not a host", "Invalid URL")]
    public void Nothing_is_sent_without_permission_a_name_and_an_address(string remoteValues, string identifier, string host, string expected)
    {
        // An identifier such as "../admin?x=" would alter the path of the address, so it is
        // refused like an empty one. An empty host is a plain Failure, while one that cannot form
        // an address gives "Invalid URL".
        Assert.Equal(expected, Report(Start(remoteValues, identifier, host)));
        Assert.Equal("", support.Address);
    }

    [Theory]
    [InlineData(0, "Success")]
    [InlineData(1, "File Size too big")]
    public void The_log_may_have_two_megabytes_and_not_a_byte_more(int excess, string expected)
    {
        BugReportService service = Start("{}");
        FileSystemLog.Instance.DisposeFileStream();
        using (FileStream log = File.OpenWrite(LogFile))
        {
            // The limit is 2 * 1024 * 1024 = 2,097,152 bytes. Exactly that much is still sent, and
            // an excess of 1 is refused.
            log.SetLength(2_097_152 + excess);
        }

        Assert.Equal(expected, Report(service));
    }

    [Fact]
    public void Offline_and_without_a_log_the_parent_gets_an_answer()
    {
        BugReportService service = Start("{}");
        FileSystemLog.Instance.DisposeFileStream();
        File.Delete(LogFile);
        // A folder under the log's own name keeps the file from being opened or created again, so
        // the service finds no log to send.
        Directory.CreateDirectory(LogFile);
        Assert.Equal("Internet Error", Report(service));
        Assert.Equal(2, TakeErrors().Length);

        Stage.Get<Device>().Reachability = Reachability.None;
        Assert.Equal("Internet Error", Report(service));
    }

    [Fact]
    public void An_exception_is_logged_with_its_trace_and_a_second_window_goes_without_a_file()
    {
        // Start is not called here, so touching Instance is what brings the log up before the
        // first line.
        _ = FileSystemLog.Instance;
        // This exception was never thrown and has no stack trace, so its record ends after type
        // and message. The one thrown below has a trace.
        Log.Exception(new InvalidOperationException("broken toy"));
        TakeErrors();
        Assert.Matches(@"^15:04:05 \[EXCEPTION\] - InvalidOperationException: broken toy\nSystem.InvalidOperationException: broken toy\n$", ReadLog());

        try
        {
            throw new InvalidOperationException("with a trace");
        }
        catch (InvalidOperationException exception)
        {
            Log.Exception(exception);
        }

        TakeErrors();
        // The space right before the file name shows that the trace names the source file without
        // its folder.
        Assert.Contains(" in BugReportTests.cs:line ", ReadLog());

        Log.Info("from the first window");
        // A second stage on its own thread plays another window over the same data folder. The
        // first window has just written and holds the file, so the second must do without.
        var second = new Thread(() =>
        {
            using var other = new Stage();
            other.Get<Folders>().Data = Path.GetDirectoryName(LogFile)!;
            _ = FileSystemLog.Instance;
            Log.Info("from the second window");
            other.Get<Device>().Quit();
        });
        second.Start();
        second.Join();
        // Neither the second window's line nor the deletion at its Quit may touch the first
        // window's log.
        Assert.EndsWith("from the first window\n", ReadLog());
    }

    [Fact]
    public void A_log_that_has_grown_out_of_all_bounds_begins_anew()
    {
        using (FileStream grown = File.Create(LogFile))
        {
            grown.SetLength(30_000_000);
        }

        _ = FileSystemLog.Instance;
        Log.Info("after");
        // The pattern is anchored at both ends, so nothing of the 30,000,000 old bytes may be left
        // before the new line.
        Assert.Matches(@"^15:04:05 \[INFO\] - after\n$", ReadLog());
    }

    /// <summary>
    /// Writes the files before the game loader and the fetch run, because these have to find them.
    /// The step lets the service start before the remote values are fetched. The defaults describe
    /// a case that succeeds, so a test names only what it changes.
    /// </summary>
    private BugReportService Start(string remoteValues, string identifier = "Anna_1", string host = "help.example")
    {
        string data = Stage.Get<Folders>().Data;
        File.WriteAllText(Path.Combine(data, "remote-values.json"), remoteValues);
        File.WriteAllText(Path.Combine(data, "uuid.txt"), identifier);
        Ship("Data/Config/AppConfig.xml", $"""<Configuration><Meta Key="App.SupportHost" Value="{host}" /></Configuration>""");
        GameLoader.InitializeGameLoader();
        BugReportService service = Stage.Scenes.Persistent.Create("Services").Add<BugReportService>();
        Stage.Step();
        CloudServicesClient.Instance!.FetchRemoteData();
        return service;
    }

    private string Report(BugReportService service)
    {
        // An outcome left from an earlier report would end the wait at once, so it is cleared
        // first. The stream gives either a result or an exception, whose message then becomes the
        // outcome; a plain end keeps the result. If PlayUntil runs out of time, the text stays
        // empty and the test's comparison fails.
        outcome = "";
        service.BugReportStream().Subscribe(result => outcome = $"{result}", end => outcome = end.Exception?.Message ?? outcome);
        PlayUntil(() => outcome.Length > 0);
        return outcome;
    }

    private string ReadLog()
    {
        // The stream is closed before reading, and the next logged line opens the file again, so
        // tests can go on logging after a look at it.
        FileSystemLog.Instance.DisposeFileStream();
        return File.ReadAllText(LogFile).ReplaceLineEndings("\n");
    }

    /// <summary>
    /// Answers in place of a server and keeps what the last request contained. An empty Address
    /// therefore means that nothing was sent.
    /// </summary>
    private sealed class Support : HttpMessageHandler
    {
        public HttpStatusCode? Answer { get; set; } = HttpStatusCode.Created;

        public string Address { get; private set; } = "";

        public string Body { get; private set; } = "";

        public string Unpacked { get; private set; } = "";

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Address = request.RequestUri!.AbsoluteUri;
            Body = await request.Content!.ReadAsStringAsync(cancellationToken);
            // Single throws unless the form has exactly one part, so a second attachment would
            // make the report fail.
            using var gzip = new GZipStream(await ((MultipartFormDataContent)request.Content).Single()
                .ReadAsStreamAsync(cancellationToken), CompressionMode.Decompress);
            Unpacked = await new StreamReader(gzip).ReadToEndAsync(cancellationToken);
            // The exception for a null Answer comes last, after the request has been recorded.
            return new HttpResponseMessage(Answer ?? throw new HttpRequestException("no line"));
        }
    }
}
