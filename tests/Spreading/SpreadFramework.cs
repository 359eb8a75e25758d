using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Xunit.Abstractions;
using Xunit.Sdk;

namespace Spreading;

/// <summary>
/// Lets tests run side by side one by one, and not class by class, the longest first: so nobody waits for one long class at the end.
/// Several processes can share the tests of a project. Each test runs in the one that claims it first.
/// </summary>
public sealed class SpreadFramework(IMessageSink messages) : XunitTestFramework(messages)
{
    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName assemblyName) =>
        new Executor(assemblyName, SourceInformationProvider, DiagnosticMessageSink);

    private sealed class Executor(AssemblyName assembly, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(assembly, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> testCases, IMessageSink executionMessageSink,
            ITestFrameworkExecutionOptions executionOptions)
        {
            using var runner = new Runner(TestAssembly, testCases, DiagnosticMessageSink, executionMessageSink, executionOptions);
            await runner.RunAsync();
        }
    }

    private sealed class Runner(ITestAssembly assembly, IEnumerable<IXunitTestCase> tests, IMessageSink diagnostics, IMessageSink results,
        ITestFrameworkExecutionOptions options)
        : XunitTestAssemblyRunner(assembly, tests, diagnostics, results, options)
    {
        /// <summary>A folder that all processes know, if there are several.</summary>
        private static readonly string? Claims = Environment.GetEnvironmentVariable("TEST_CLAIMS");

        private readonly LastTimes times = new();

        protected override async Task<RunSummary> RunTestCollectionsAsync(IMessageBus messageBus, CancellationTokenSource cancellationTokenSource)
        {
            var total = new RunSummary();
            await Parallel.ForEachAsync(TestCases.OrderByDescending(test => times.Of(test.DisplayName)),
                cancellationTokenSource.Token, async (test, _) =>
            {
                if (IsMine(test.UniqueID))
                {
                    RunSummary one = await RunTestCollectionAsync(messageBus, new TestCollection(TestAssembly, null, test.DisplayName),
                        [test], cancellationTokenSource);
                    times.Note(test.DisplayName, one.Time);
                    lock (total)
                    {
                        total.Aggregate(one);
                    }
                }
            });
            times.Save();
            return total;
        }

        private static bool IsMine(string test)
        {
            if (Claims == null)
            {
                return true;
            }

            // Whoever makes the file has the test. Where that is impossible it runs rather twice than never.
            string claim = Path.Combine(Claims, Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(test))));
            try
            {
                using FileStream made = new(claim, FileMode.CreateNew);
                return true;
            }
            catch (IOException)
            {
                return !File.Exists(claim);
            }
        }
    }

    /// <summary>How long each test took when it last ran here. Only the order depends on it.</summary>
    private sealed class LastTimes
    {
        private static readonly string File = Path.Combine(AppContext.BaseDirectory, "last-times.txt");

        private readonly Dictionary<string, decimal> known = Read();
        private readonly ConcurrentDictionary<string, decimal> seen = [];

        /// <summary>What is new may be long.</summary>
        public decimal Of(string test) => known.GetValueOrDefault(test, 1000);

        public void Note(string test, decimal seconds) => seen[test] = seconds;

        public void Save()
        {
            Dictionary<string, decimal> all = Read();
            foreach ((string test, decimal seconds) in seen)
            {
                all[test] = seconds;
            }

            string made = $"{File}.{Environment.ProcessId}";
            System.IO.File.WriteAllLines(made,
                all.Select(static entry => string.Create(CultureInfo.InvariantCulture, $"{entry.Value:0.00} {entry.Key}")));
            System.IO.File.Move(made, File, overwrite: true);
        }

        private static Dictionary<string, decimal> Read()
        {
            Dictionary<string, decimal> all = [];
            foreach (string line in System.IO.File.Exists(File) ? System.IO.File.ReadLines(File) : [])
            {
                int space = line.IndexOf(' ');
                all[line[(space + 1)..]] = decimal.Parse(line[..space], CultureInfo.InvariantCulture);
            }

            return all;
        }
    }
}
