using System.Net;
using static CrumbClub.Online.RemoteConfigResource;

namespace CrumbClub.Online.Tests;

public sealed class RemoteConfigServiceTests : OnlineTest
{
    private const string c_path = "/app_config/get";

    [Fact]
    public async Task TheServiceSSetReplacesOursAndSurvivesARestart()
    {
        var config = Config();
        Service.Answer(c_path, """{"resources":[{"resource_name":"a","resource_version":"1","key_values":{"x":"1","y":2}},{"resource_name":"b","resource_version":"1"}]}""");
        Assert.True(await Run(config.RequestLatestConfig(false)));
        Assert.Equal("""{"app_version_num":0,"platform":"android","resource_versions":{}}""", Service.Last.Arguments);
        Assert.Equal(("1", "d"), (config.GetResource("a")!.GetResourceValue("x", "d"), config.GetResource("a")!.GetResourceValue("y", "d")));

        foreach (var answer in new[] { "{}", "<html>", """{"resources":[{"resource_name":"b",""" })
        {
            Service.Answer(c_path, answer);
            Assert.False(await Run(config.RequestLatestConfig(false)));
            Assert.False(config.ConfigLoadedFromServer);
        }
        Assert.Equal(["a", "b"], config.Resources.Keys);

        Service.Answer(c_path, """{"resources":[{"resource_name":"a","resource_version":"2"}]}""");
        Assert.True(await Run(config.RequestLatestConfig(false)));
        Assert.Contains("""{"a":"1","b":"1"}""", Service.Last.Arguments);
        Assert.True(config.ConfigLoadedFromServer);

        var later = new RemoteConfigService();
        later.Start(null!, CoreObjectManager.ServiceManager!);
        var kept = Assert.Single(later.Resources).Value;
        Assert.Equal(("2", "1", ResourceState.LoadedOffline), (kept.Version, kept.GetResourceValue("x", "d"), kept.State));
    }

    [Fact]
    public async Task DownloadsAreCheckedAndTriedAgain()
    {
        var former = WWWDownloader.Transport;
        WWWDownloader.Transport = Service;
        try
        {
            var config = Config();
            // The sum of "123456789" as every description of this checksum gives it.
            Service.Answer(c_path, $$$"""{"resources":[{"resource_name":"a","resource_version":"1","payload":{"guid":"g","id":1,"url":"{{{Address}}}/file.BUNDLE","hash":"h","alias":"a","crc":{{{0xCBF43926}}},"version":1}}]}""");
            Service.Answer("/file.BUNDLE", "12345678");
            Assert.False(await Run(config.RequestLatestConfig(false)));
            Assert.True(config.ConfigLoadedFromServer);
            Assert.Equal(PayloadState.Error, config.GetResource("a")!.PayloadLoadedState);

            Service.Answer("/file.BUNDLE", "123456789");
            Assert.True(await Run(config.RequestLatestConfig(false)));
            Assert.Equal(PayloadState.Downloaded, config.GetResource("a")!.PayloadLoadedState);

            Service.Answer("/file.BUNDLE", "", HttpStatusCode.NotFound);
            Assert.True(await Run(config.RequestLatestConfig(false)));
        }
        finally
        {
            WWWDownloader.Transport = former;
        }
    }

    [Fact]
    public async Task FilesThatAreTooLongTogetherLeaveTheOthersAlone()
    {
        var former = WWWDownloader.Transport;
        WWWDownloader.Transport = Service;
        try
        {
            var config = Config();
            var file = new byte[30 << 20];
            string[] names = ["a", "b", "c", "d"];
            Service.Answer(c_path, $$"""{"resources":[{{string.Join(',', names.Select(name =>
                $$$"""{"resource_name":"{{{name}}}","resource_version":"1","key_values":{"x":"1"},"payload":{"guid":"g","id":1,"url":"{{{Address}}}/{{{name}}}","hash":"h","alias":"a","crc":0,"version":1}}"""))}}]}""");
            foreach (var name in names)
                Service.Answer($"/{name}", () => Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(name == "d" ? [1] : file) }));
            // Asked again, it makes room for no more.
            for (var round = 0; round < 2; round++)
            {
                Assert.False(await Run(config.RequestLatestConfig(false)));
                Assert.Equal(
                    [PayloadState.Downloaded, PayloadState.Downloaded, PayloadState.Error, PayloadState.Downloaded],
                    names.Select(name => config.GetResource(name)!.PayloadLoadedState));
            }
            Assert.Equal("1", config.GetResource("c")!.GetResourceValue("x", ""));
        }
        finally
        {
            WWWDownloader.Transport = former;
        }
    }

    private RemoteConfigService Config() => Open(("RemoteConfig", "1.0")).GetService<RemoteConfigService>()!;
}
