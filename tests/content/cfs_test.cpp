/*
 * Checks the content store from its smallest part upwards: the hashes that name files, the index
 * that lists them, and the store that saves, verifies and decodes them. An index is text with one
 * record per line, giving hash and size of a file twice, as stored and as decoded, and the steps
 * of decoding as attribute bits. Tests of the index feed it handmade lines. Tests of the store
 * build a Store of their own in a temporary folder, write to it and then read back through the
 * store or the file system on top of it.
 */
#include "content/cfs/cfs.h"

#include "content/cfs/cfs_file_system.h"
#include "engine/services/local_file.h"
#include "tests/damage.h"
#include "tests/temp_folder.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <openssl/evp.h>
#include <zlib.h>

using Cfs::Bucket;
using Cfs::Hash128;

namespace {

// The digits differ between the halves, so a swap of the high and the low one would show.
const std::string HashA = "000000000000000100000000000000a0";
const std::string HashB = "a0000000000000020000000000000002";

// A record with fixed hashes and sizes, 10 bytes stored and 20 decoded. The fourth column is not
// read. The line feed belongs to the record: without it the record counts as cut off.
std::string Line(const std::string& name, const std::string& attributes = "0") {
    return HashA + "\t" + name + "\t10\tunused\t" + HashB + "\t20\t" + attributes + "\n";
}

std::string HashOf(const std::string& data) { return Cfs::Md5(data).ToString(); }

std::string Compressed(const std::string& text) {
    // The buffer has the largest size that zlib may need; compress then puts the real size into
    // the variable, and the rest is cut off.
    std::string data(compressBound(text.size()), '\0');
    uLongf size = data.size();
    compress(reinterpret_cast<uint8_t*>(data.data()), &size, reinterpret_cast<const uint8_t*>(text.data()),
             text.size());
    data.resize(size);
    return data;
}

// In this mode AES works as a stream: the output is as long as the input, can be written over it,
// and needs no closing step. The key must have 32 bytes and the vector 16.
std::string Enciphered(std::string data, const std::string& key, const std::string& iv) {
    auto* const bytes = reinterpret_cast<uint8_t*>(data.data());
    EVP_CIPHER_CTX* const aes = EVP_CIPHER_CTX_new();
    int length = 0;
    EVP_EncryptInit_ex(aes, EVP_aes_256_cfb128(), nullptr, reinterpret_cast<const uint8_t*>(key.data()),
                       reinterpret_cast<const uint8_t*>(iv.data()));
    EVP_EncryptUpdate(aes, bytes, &length, bytes, static_cast<int>(data.size()));
    EVP_CIPHER_CTX_free(aes);
    return data;
}

// A store that holds a plain and a compressed file of the same text.
struct Store {
    // 1003 bytes, which the tests below rely on: it compresses well and is no multiple of 16.
    const std::string text = std::string(1000, 'a') + "end";
    const std::string compressed = Compressed(text);
    // Members are initialised from top to bottom, and each of these uses the ones above it. The
    // store itself needs the folder and the hash of the finished index.
    const std::string index = Record("plain", text, 0) + Record("compressed", compressed, 1);

    TempFolder folder;
    std::shared_ptr<Cfs::Cfs> cfs =
        std::make_shared<Cfs::Cfs>(folder / "user/cfs", "https://content/", std::vector{HashOf(index)});
    CfsFileSystem files{cfs};

    Store() {
        cfs->writeBucket(HashOf(index), index);
        cfs->writeFile(HashOf(text), text);
        cfs->writeFile(HashOf(compressed), compressed);
    }
    // Hash and size come first for the data as stored, then for the text it decodes to. Files are
    // saved under the first hash.
    std::string Record(const std::string& name, const std::string& data, int attributes) const {
        return fmt::format("{}\t{}\t{}\t\t{}\t{}\t{}\n", HashOf(data), name, data.size(), HashOf(text), text.size(),
                           attributes);
    }
};

}  // namespace

TEST(Hash128, ReadsAndWritesTextAndBytes) {
    // Capital digits are read too, but text is written in small ones.
    const Hash128 hash("000000000000000100000000000000A0");
    EXPECT_EQ(hash.High, 1u);
    EXPECT_EQ(hash.Low, 0xA0u);
    EXPECT_EQ(hash.ToString(), HashA);
    EXPECT_EQ(Hash128(hash.ToBytes()), hash);
    // The high half comes first, with its most significant byte in front, so its value 1 ends up
    // in byte 7.
    EXPECT_EQ(hash.ToBytes()[7], 1);
    EXPECT_EQ(Cfs::Md5("").ToString(), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_THROW(Hash128(HashA.substr(1)), std::runtime_error);
    EXPECT_THROW(Hash128(HashA.substr(1) + "g"), std::runtime_error);
}

TEST(Bucket, ReadsTheIndex) {
    // The filter is asked before the attributes are read, or "not a number" would throw. Spaces, a
    // plus sign and a carriage return around the number do no harm. 7 has a bit beyond the known
    // ones; it is dropped, which leaves All.
    const Bucket bucket(Line("ui/a") + Line("skipped", "not a number") + Line("ui/b", "3\r") + Line("ui/a", " +7 "),
                        [](const std::string& name) { return name != "skipped"; });
    ASSERT_EQ(bucket.Files.size(), 2u);
    const auto& file = bucket.Files.at("ui/b");
    EXPECT_EQ(file.Hash.ToString(), HashA);
    EXPECT_EQ(file.OrigHash.ToString(), HashB);
    EXPECT_EQ(file.Size, 10);
    EXPECT_EQ(file.OrigSize, 20);
    EXPECT_EQ(file.Attr, Cfs::All);
    EXPECT_EQ(bucket.Files.at("ui/a").Attr, Cfs::All) << "the later record counts, unknown bits don't";
    EXPECT_TRUE(Bucket("").Files.empty());
}

TEST(Bucket, RefusesDamagedRecords) {
    const std::string good = Line("a");
    const std::pair<std::string, const char*> cases[] = {
        {good.substr(0, good.size() - 1), "Incomplete record in line 2"},
        {"0" + good, "Invalid hash length in line 2"},
        {"g" + good.substr(1), "Invalid character 'g' in line 2"},
        {Line("../a"), "Invalid file name '../a' in line 2"},
        {Line("a", "x"), "Invalid number 'x' in line 2"},
        {HashA + "\ta\t-1\t\t" + HashB + "\t0\t0\n", "Invalid size '-1' in line 2"},
        {HashA + "\ta\t4294967296\t\t" + HashB + "\t0\t0\n", "Invalid number '4294967296' in line 2"},
    };
    for (const auto& [text, expected] : cases) {
        SCOPED_TRACE(expected);
        try {
            Bucket(good + text);
            FAIL();
        } catch (const std::runtime_error& error) {
            EXPECT_STREQ(error.what(), expected);
        }
    }
}

TEST(Bucket, SurvivesDamagedIndexes) {
    // A damaged index may be taken or refused with a runtime_error. An exception of another kind
    // leaves the handler and fails the test.
    WithDamagedCopies(Line("ui/a") + Line("ui/b", "3") + Line("static/c", "1"), 20'000, [](const std::string& text) {
        try {
            for (const auto& [name, file] : Bucket(text).Files) {
                EXPECT_GE(file.Size, 0);
                EXPECT_GE(file.OrigSize, 0);
            }
        } catch (const std::runtime_error&) {
        }
    });
}

TEST(ContentStore, ServesItsFilesDecoded) {
    const Store store;
    EXPECT_EQ(store.files.GetFiles(), (std::vector<std::string>{"compressed", "plain"}));
    for (const std::string name : {"plain", "compressed"}) {
        SCOPED_TRACE(name);
        EXPECT_TRUE(store.files.Exists(name));
        EXPECT_EQ(store.files.ReadAllBytes(name).Text(), store.text);
        // The information is about the decoded file, so it is the same for both names although
        // their stored bytes differ.
        const auto info = *store.files.GetFileInfo(name);
        EXPECT_EQ(info.Hash.ToString(), HashOf(store.text));
        EXPECT_EQ(info.Size, 1003);

        // a file that was cut off is an error, never a shorter or padded content
        const auto path = store.cfs->LocalPathFromFile(name);
        ReplaceFile(path, ReadFile(path).substr(0, 8));
        EXPECT_THROW(store.files.ReadAllBytes(name), std::runtime_error);
        std::filesystem::remove(path);
        EXPECT_FALSE(store.files.Exists(name));
        EXPECT_THROW(store.files.ReadAllBytes(name), std::runtime_error);
    }
    EXPECT_FALSE(store.files.Exists("none"));
    EXPECT_EQ(store.files.GetFileInfo("none"), std::nullopt);
    // The first two digits of the hash are the folder and the other 30 the file name.
    EXPECT_EQ(store.cfs->urlFromHash(HashB), "https://content/data/a0/00000000000002" + HashB.substr(16));
}

TEST(ContentStore, TakesOnlyHashesAsFileNames) {
    const Store store;
    // The third one has 32 characters like a real hash, so the length alone would let it pass; its
    // characters must be checked too.
    for (const std::string hash : {"", "../a", "../../../../../../../../../../ab", "tag"}) {
        EXPECT_THROW(store.cfs->localPathFromHash(hash), std::runtime_error) << hash;
        EXPECT_THROW(store.cfs->urlFromHash(hash), std::runtime_error) << hash;
    }
}

TEST(ContentStore, FetchesADamagedIndexAgain) {
    const Store store;
    const auto hash = HashOf(store.index);
    // An index has to match the hash it is saved under; otherwise nothing is kept.
    EXPECT_THROW(store.cfs->writeBucket(HashB, store.index), std::runtime_error);
    EXPECT_FALSE(store.cfs->ExistsByBucket(HashB));

    // writeFile doesn't compare content and name, which lets the test plant a damaged index.
    // Loading it must throw and also delete it, so that it counts as absent and can be fetched
    // again.
    store.cfs->writeFile(hash, store.index.substr(1));
    EXPECT_THROW(store.cfs->LoadBucketFromStreamingAssets(hash), std::runtime_error);
    EXPECT_FALSE(store.cfs->ExistsByBucket(hash));
}

TEST(ContentStore, ChecksItsFolder) {
    const Store store;
    ReplaceFile(store.cfs->LocalRoot / "tag", "");
    ReplaceFile(store.cfs->LocalRoot / (HashB + ".download"), "");
    auto result = store.cfs->Check(false);
    // The index, the two files, and the two strays written above. The strays are removed and the
    // other three stay.
    EXPECT_EQ(result.AllFileCount, 5);
    EXPECT_EQ(result.DownloadedFileCount, 3);
    EXPECT_EQ(result.RemovedFileCount, 2);
    EXPECT_EQ(result.ErrorCount, 0);

    // Now a file has the right name and the wrong content. It is counted as an error and deleted,
    // while its neighbour stays.
    store.cfs->writeFile(HashOf(store.text), "damaged");
    result = store.cfs->Check(true);
    EXPECT_EQ(result.AllFileCount, 3);
    EXPECT_EQ(result.ErrorCount, 1);
    EXPECT_FALSE(store.files.Exists("plain"));
    EXPECT_TRUE(store.files.Exists("compressed"));
}

TEST(ContentStore, DeciphersBeforeItInflates) {
    Store store;
    const std::string key(32, 'k'), iv(16, 'v');
    // The second one is compressed first and enciphered afterwards, so reading has to undo the
    // steps in the opposite order.
    const std::string secret = Enciphered(store.text, key, iv), both = Enciphered(store.compressed, key, iv);
    const std::string index = store.Record("secret", secret, 2) + store.Record("both", both, 3);
    store.cfs->writeBucket(HashOf(index), index);
    store.cfs->writeFile(HashOf(secret), secret, Cfs::Crypted);
    store.cfs->writeFile(HashOf(both), both, Cfs::All);
    // 1003 bytes are filled up with 5 zeros to 1008, which is 63 blocks of 16. The record keeps
    // the true size, so GetBytes gives them back without the filling.
    EXPECT_EQ(ReadFile(store.cfs->LocalPathFromFile("secret")), secret + std::string(5, '\0')) << "whole blocks";
    EXPECT_EQ(store.cfs->Check(true).ErrorCount, 0) << "what fills them up is no damage";
    EXPECT_EQ(store.cfs->GetBytes("secret").Text(), secret) << "without a key";

    store.cfs->CryptoKey = key;
    EXPECT_THROW(store.cfs->GetBytes("secret"), std::invalid_argument) << "half of what it needs";
    store.cfs->CryptoIv = iv;
    // The plain file is read correctly with a key set, because the attributes of each record
    // decide what is deciphered.
    for (const char* name : {"secret", "both", "plain"}) EXPECT_EQ(store.cfs->GetString(name), store.text) << name;
}

TEST(ContentStore, ClearingItCancelsItsDownloads) {
    Store store;
    EXPECT_FALSE(store.cfs->Canceling);
    // The files are gone but the index stays in memory, so the store still knows the name of what
    // it lacks.
    store.cfs->ClearCache();
    EXPECT_TRUE(store.cfs->Canceling);
    EXPECT_TRUE(store.cfs->ExistsInBucket("plain"));
    EXPECT_FALSE(store.cfs->Exists("plain"));
}
