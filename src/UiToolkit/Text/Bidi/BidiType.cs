/*
 * Names the classes that UnicodeData parses; their order matters, as ranges like LRE to PDF are
 * tested.
 */
namespace CrumbClub.UiToolkit;

/// <summary>The bidirectional classes of characters.</summary>
public enum BidiType : byte
{
    Unknown,
    L,
    R,
    AL,
    EN,
    ES,
    ET,
    AN,
    CS,
    NSM,
    BN,
    B,
    S,
    WS,
    ON,
    LRE,
    LRO,
    RLE,
    RLO,
    PDF,
    LRI,
    RLI,
    FSI,
    PDI
}
