using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using CrumbClub.ClubHost;

namespace CrumbClub.ClubServer.Benchmarks;

/// <summary>A host in a process of its own, which can be killed.</summary>
internal sealed class HostProcess : IDisposable
{
    public const string Argument = "host";

    private readonly string m_folder;
    private readonly Process m_process;

    private HostProcess(string folder)
    {
        m_folder = folder;
        var port = FindPort();
        Address = $"http://127.0.0.1:{port}";
        m_process = Start(Argument, "--port", $"{port}", "--data", folder, "--rate", "100000");
    }

    public string Address { get; }

    public byte[] Secret => ClubFolder.ReadOrMakeSecret(Path.Combine(m_folder, ClubApplication.SecretFile), 16);

    public TimeSpan ProcessorTime => m_process.TotalProcessorTime;

    public static async Task<HostProcess> StartAsync(string folder)
    {
        var host = new HostProcess(folder);
        using var client = new HttpClient();
        while (true)
        {
            try
            {
                await client.GetAsync(host.Address);
                return host;
            }
            catch (HttpRequestException) when (!host.m_process.HasExited)
            {
                await Task.Delay(50);
            }
        }
    }

    public static Process Start(params string[] arguments) => Process.Start(Environment.ProcessPath!, arguments);

    /// <summary>Without any warning.</summary>
    public void Dispose()
    {
        m_process.Kill();
        m_process.WaitForExit();
        m_process.Dispose();
    }

    private static int FindPort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
